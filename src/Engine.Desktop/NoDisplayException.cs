namespace FleetEngine.Desktop;

/// <summary>There is no screen to open a window on. The message says what a person can do.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
