namespace Orv;

/// <summary>Documents that a field keeps its references on purpose and isn't a memory leak. Not used by any code.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NoMemoryCheck : Attribute;
