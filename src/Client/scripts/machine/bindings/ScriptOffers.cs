namespace FleetClient;

/// <summary>
/// Registry of all classes exported to scripts. Generated code registers each assembly when it is loaded; the classes are
/// listed on first use.
/// </summary>
internal static class ScriptOffers
{
    private static readonly List<Action> waiting = [];
    private static readonly List<ScriptOffer> classes = [];
    private static readonly Dictionary<Type, Func<ScriptTable, object>> ports = [];

    public static IReadOnlyList<ScriptOffer> Classes
    {
        get
        {
            Open();
            return classes;
        }
    }

    public static void Join(Action list)
    {
        lock (waiting)
        {
            waiting.Add(list);
        }
    }

    public static void Class(string name, Type type, Action<ScriptMembers> describe) =>
        classes.Add(new ScriptOffer(name, type, describe));

    public static void Port<T>(Func<ScriptTable, T> make) where T : class => ports[typeof(T)] = make;

    /// <summary>Returns the factory for a script port interface, or null if the type isn't one.</summary>
    public static Func<ScriptTable, object>? PortOf(Type type)
    {
        Open();
        return ports.GetValueOrDefault(type);
    }

    private static void Open()
    {
        lock (waiting)
        {
            waiting.ForEach(static list => list());
            waiting.Clear();
        }
    }
}
