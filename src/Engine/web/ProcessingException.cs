namespace FleetEngine;

/// <summary>What was received could not be kept.</summary>
internal sealed class ProcessingException(string message, Exception inner) : Exception(message, inner);
