namespace FleetClient.LocalServer;

/// <summary>Finds the features of the server by the interface they implement.</summary>
internal static class Features
{
    public static IEnumerable<T> Make<T>() => typeof(Features).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .Select(static type => (T)Activator.CreateInstance(type, nonPublic: true)!);
}
