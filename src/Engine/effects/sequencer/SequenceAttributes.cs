namespace FleetEngine;

/// <summary>Display name of a class in the editor.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SequenceNameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Description of a class in the editor.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SequenceDescriptionAttribute(string description) : Attribute
{
    public string Description => description;
}

/// <summary>
/// Classes of groups or tracks to which a class can be added. Without this attribute, it can be added to all.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AttachableAttribute(params Type[] types) : Attribute
{
    public Type[] Types => types;
}
