namespace FleetEngine;

/// <summary>Thrown if data names a subclass that doesn't exist in the loaded assemblies.</summary>
internal sealed class UnknownKindException(string message) : FormatException(message);
