namespace FleetClient;

/// <summary>
/// All that scripts may see, from every loaded assembly. Generated code joins when its assembly is loaded and lists its
/// offers when they are first needed.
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

    /// <summary>What makes the client's side of a port; none when the type is no port.</summary>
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
