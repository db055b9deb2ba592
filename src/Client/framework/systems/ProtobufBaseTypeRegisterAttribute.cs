namespace Orv;

/// <summary>
/// Documents that a message class has derived classes, which the serialiser must know. Not used by any code.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProtobufBaseTypeRegisterAttribute : Attribute;
