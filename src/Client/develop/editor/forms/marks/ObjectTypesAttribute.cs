namespace XPlay;

/// <summary>The types that an object field takes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ObjectTypesAttribute(Type? baseType, params Type[] extraTypes) : Attribute
{
    public Type? baseType { get; } = baseType;

    public IReadOnlyList<Type> extraTypes { get; protected init; } = extraTypes;

    /// <summary>Each extra type once. The base type is not among them.</summary>
    public IReadOnlyList<Type> types => [.. extraTypes.Distinct()];
}
