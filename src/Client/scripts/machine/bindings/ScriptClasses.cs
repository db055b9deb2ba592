namespace FleetClient;

/// <summary>Finds the Lua metatables of exported classes. Each is created on first use.</summary>
internal sealed class ScriptClasses
{
    private readonly ScriptMachine machine;
    private readonly ScriptOffer[] offers = [.. ScriptOffers.Classes];
    private readonly Dictionary<Type, int> numbers = [];
    private readonly int[] metatables;

    public ScriptClasses(ScriptMachine machine)
    {
        this.machine = machine;
        metatables = new int[offers.Length + 1];
        for (var i = 0; i < offers.Length; i++)
        {
            numbers.TryAdd(offers[i].Type, i + 1);
        }
    }

    public IEnumerable<string> Names => offers.Select(static offer => offer.Name);

    /// <summary>Lua function that returns the metatable for a class number.</summary>
    public ScriptFunction Metatable { get; set; } = null!;

    public void PushMetatable(nint state, Type type)
    {
        var number = Find(type);
        if (metatables[number] == 0)
        {
            Metatable.Push(state);
            Lua.Push(state, (long)number);
            machine.Call(state, 1);
            metatables[number] = Lua.Ref(state, Lua.Registry);
        }

        Lua.RawGetAt(state, Lua.Registry, metatables[number]);
    }

    /// <summary>Pushes the class name, the number of the nearest exported base class, and the table of members.</summary>
    public void PushDescription(nint state, int number)
    {
        var offer = number > 0 ? offers[number - 1] : null;
        var above = offer?.Type.BaseType is { } ancestor ? Find(ancestor) : 0;
        Lua.Push(state, offer?.Name ?? "An object that is not exposed to scripts");
        ScriptMarshaller<int?>.Of.Push(state, above > 0 ? above : null);
        Lua.NewTable(state, 0, 0);
        offer?.Describe(new ScriptMembers(state));
    }

    /// <summary>
    /// Returns the class number that scripts see for a type: its own, or that of an exported base class or interface. 0
    /// means an object without accessible members.
    /// </summary>
    private int Find(Type type)
    {
        if (!numbers.TryGetValue(type, out var number))
        {
            number = type.BaseType is { } above ? Find(above) : 0;
            foreach (var face in number == 0 ? type.GetInterfaces() : [])
            {
                number = Math.Max(number, numbers.GetValueOrDefault(face));
            }

            numbers.Add(type, number);
        }

        return number;
    }
}
