namespace XPlay;

/// <summary>Marks a method that draws the form fields of a type.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ObjectDrawerAttribute(Type type) : Attribute
{
    public Type type { get; } = type;
}
