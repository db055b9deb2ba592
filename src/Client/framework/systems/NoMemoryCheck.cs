namespace Orv;

/// <summary>
/// Tells whoever searches for leaks that a field keeps what it holds on purpose. A note for people: no code reads it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NoMemoryCheck : Attribute;
