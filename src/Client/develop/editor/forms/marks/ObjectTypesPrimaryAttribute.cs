using System.Numerics;

namespace XPlay;

/// <summary>
/// Like <see cref="ObjectTypesAttribute"/>, but also allows primitive values wrapped in <see cref="P{T}"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ObjectTypesPrimaryAttribute : ObjectTypesAttribute
{
    private static readonly Type[] primitiveTypes =
        [typeof(P<int>), typeof(P<float>), typeof(P<bool>), typeof(P<string>), typeof(P<Vector2>), typeof(P<Vector3>)];

    public ObjectTypesPrimaryAttribute(Type? baseType, params Type[] extraTypes)
        : base(baseType, extraTypes) => this.extraTypes = [.. extraTypes, .. primitiveTypes];
}
