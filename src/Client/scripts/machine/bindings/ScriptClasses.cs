namespace FleetClient;

/// <summary>Finds the Lua metatables of exported classes. Each is created on first use.</summary>
internal sealed class ScriptClasses
{
    private readonly ScriptMachine machine;
    private readonly ExportedClass[] exportedClasses = [.. ScriptOffers.Classes];
    private readonly Dictionary<Type, int> classIds = [];
    private readonly int[] metatables;

    public ScriptClasses(ScriptMachine machine)
    {
        this.machine = machine;
        metatables = new int[exportedClasses.Length + 1];
        for (var i = 0; i < exportedClasses.Length; i++)
        {
            classIds.TryAdd(exportedClasses[i].Type, i + 1);
        }
    }

    public IEnumerable<string> Names => exportedClasses.Select(static exportedClass => exportedClass.Name);

    /// <summary>Lua function that returns the metatable for a class number.</summary>
    public ScriptFunction MetatableFactory { get; set; } = null!;

    public void PushMetatable(nint state, Type type)
    {
        var classId = GetClassId(type);
        if (metatables[classId] == 0)
        {
            MetatableFactory.Push(state);
            Lua.Push(state, (long)classId);
            machine.Call(state, 1);
            metatables[classId] = Lua.Ref(state, Lua.Registry);
        }

        Lua.RawGetAt(state, Lua.Registry, metatables[classId]);
    }

    /// <summary>Pushes the class name, the number of the nearest exported base class, and the table of members.</summary>
    public void PushDescription(nint state, int classId)
    {
        var exportedClass = classId > 0 ? exportedClasses[classId - 1] : null;
        var baseClassId = exportedClass?.Type.BaseType is { } baseType ? GetClassId(baseType) : 0;
        Lua.Push(state, exportedClass?.Name ?? "An object that is not exposed to scripts");
        ScriptMarshaller<int?>.Default.Push(state, baseClassId > 0 ? baseClassId : null);
        Lua.NewTable(state, 0, 0);
        exportedClass?.AddMembers(new ScriptMembers(state));
    }

    /// <summary>
    /// Returns the class number that scripts see for a type: its own, or that of an exported base class or interface. 0
    /// means an object without accessible members.
    /// </summary>
    private int GetClassId(Type type)
    {
        if (!classIds.TryGetValue(type, out var classId))
        {
            classId = type.BaseType is { } baseType ? GetClassId(baseType) : 0;
            foreach (var interfaceType in classId == 0 ? type.GetInterfaces() : [])
            {
                classId = Math.Max(classId, classIds.GetValueOrDefault(interfaceType));
            }

            classIds.Add(type, classId);
        }

        return classId;
    }
}
