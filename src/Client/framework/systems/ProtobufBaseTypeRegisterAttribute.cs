namespace Orv;

/// <summary>
/// Tells that other messages derive from a message class, which its encoding must know of. A note for people: no code
/// reads it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProtobufBaseTypeRegisterAttribute : Attribute;
