namespace FleetClient.LocalServer;

/// <summary>
/// Creates an instance of every class that implements a feature interface, so that features needn't be registered.
/// </summary>
internal static class FeatureFactory
{
    public static IEnumerable<T> CreateAll<T>() => typeof(FeatureFactory).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .Select(static type => (T)Activator.CreateInstance(type, nonPublic: true)!);
}
