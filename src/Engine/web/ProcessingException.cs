namespace FleetEngine;

/// <summary>The data was received but couldn't be saved.</summary>
internal sealed class ProcessingException(string message, Exception inner) : Exception(message, inner);
