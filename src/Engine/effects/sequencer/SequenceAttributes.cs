namespace FleetEngine;

/// <summary>The name under which the editor offers a class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SequenceNameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>What the editor says about a class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SequenceDescriptionAttribute(string description) : Attribute
{
    public string Description => description;
}

/// <summary>The groups or tracks on which a class may stand; any when it has none of these.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AttachableAttribute(params Type[] types) : Attribute
{
    public Type[] Types => types;
}
