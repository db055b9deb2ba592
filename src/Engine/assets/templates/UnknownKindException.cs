namespace FleetEngine;

/// <summary>Data names a class that there is not, at least not here.</summary>
internal sealed class UnknownKindException(string message) : FormatException(message);
