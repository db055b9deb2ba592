namespace FleetClient;

/// <summary>
/// Scene path at which a <see cref="MonoSingleton{T}"/> is created: object names from the root, separated by "/".
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class MonoSingletonPath(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy { get; } = pathInHierarchy;
}
