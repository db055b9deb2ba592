namespace FleetClient;

/// <summary>
/// Where the object of a <see cref="MonoSingleton{T}"/> stands: names from a root object on, joined by "/".
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class MonoSingletonPath(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy { get; } = pathInHierarchy;
}
