namespace FleetClient;

/// <summary>
/// Registry of all classes exported to scripts. Generated code registers each assembly when it is loaded; the classes are
/// listed on first use.
/// </summary>
internal static class ScriptOffers
{
    private static readonly List<Action> pendingRegistrations = [];
    private static readonly List<ExportedClass> classes = [];
    private static readonly Dictionary<Type, Func<ScriptTable, object>> ports = [];

    public static IReadOnlyList<ExportedClass> Classes
    {
        get
        {
            RunPendingRegistrations();
            return classes;
        }
    }

    public static void Join(Action register)
    {
        lock (pendingRegistrations)
        {
            pendingRegistrations.Add(register);
        }
    }

    public static void Class(string name, Type type, Action<ScriptMembers> addMembers) =>
        classes.Add(new ExportedClass(name, type, addMembers));

    public static void Port<T>(Func<ScriptTable, T> createPort) where T : class => ports[typeof(T)] = createPort;

    /// <summary>Returns the factory for a script port interface, or null if the type isn't one.</summary>
    public static Func<ScriptTable, object>? GetPortFactory(Type type)
    {
        RunPendingRegistrations();
        return ports.GetValueOrDefault(type);
    }

    private static void RunPendingRegistrations()
    {
        lock (pendingRegistrations)
        {
            pendingRegistrations.ForEach(static register => register());
            pendingRegistrations.Clear();
        }
    }
}
