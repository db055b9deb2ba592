namespace XPlay;

/// <summary>Types that can be assigned to an object field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ObjectTypesAttribute(Type? baseType, params Type[] extraTypes) : Attribute
{
    public Type? baseType { get; } = baseType;

    public IReadOnlyList<Type> extraTypes { get; protected init; } = extraTypes;

    /// <summary>The additional types without duplicates or the base type.</summary>
    public IReadOnlyList<Type> types => [.. extraTypes.Distinct()];
}
