namespace FleetEngine.Desktop;

/// <summary>There is no display to open a window on. The message tells the user what to do.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
