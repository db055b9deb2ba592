namespace FleetClient;

// Initialises a new virtual machine before the first script runs.
internal sealed partial class ScriptMachine
{
    private static readonly string[] libraries = ["string", "table", "math", "utf8", "coroutine", "os"];

    private ScriptTable modules = null!;

    /// <summary>Lua function that reads a table member, including inherited ones.</summary>
    public ScriptFunction Get { get; private set; } = null!;

    /// <summary>Makes an exported class available through "require". It takes precedence over files.</summary>
    public void AddModule(string path, string className) => modules.Set(path, GetGlobal<ScriptTable>(className));

    /// <summary>Returns the value of a global Lua variable, or null if it doesn't exist.</summary>
    public T? GetGlobal<T>(string name) where T : class
    {
        using var globals = new ScriptTableAccess(this);
        return globals.Get<string, T?>(name);
    }

    /// <summary>Creates a global table unless it already exists.</summary>
    public void EnsureTable(string name)
    {
        using var globals = new ScriptTableAccess(this);
        ScriptMarshaller<string>.Default.Push(State, name);
        if (Lua.RawGet(State, globals.Table) != LuaType.Table)
        {
            globals.Set(name, CreateTable());
        }
    }

    public ScriptTable CreateTable()
    {
        Lua.NewTable(State, 0, 0);
        var table = References.ReadTable(State, Lua.GetTop(State));
        Lua.Pop(State);
        return table;
    }

    private void Open(int maxNativeSteps)
    {
        OpenLibrary("base");
        foreach (var library in libraries)
        {
            OpenLibrary(library);
        }

        // Table shared by both sides: contains the C# functions, to which the Lua files below add their own.
        var clientTable = CreateTable();
        clientTable.Push(State);
        ScriptFunctions.AddTo(State);
        Lua.Pop(State);
        clientTable.Set("names", Classes.Names.ToArray());
        clientTable.Set("quickSteps", maxNativeSteps);
        RunBuiltInFile("classes.lua", clientTable);
        RunBuiltInFile("sandbox.lua", clientTable);
        Classes.MetatableFactory = clientTable.Get<ScriptFunction>("metatable")!;
        Get = clientTable.Get<ScriptFunction>("get")!;
        modules = clientTable.Get<ScriptTable>("modules")!;
    }

    private void OpenLibrary(string name)
    {
        Lua.PushFunction(State, LuaExports.GetAddress($"luaopen_{name}"), 0);
        Call(State, 0);
        using (var globals = new ScriptTableAccess(this))
        {
            Lua.Push(State, name == "base" ? "_G" : name);
            Lua.PushCopy(State, globals.Table - 1);
            Lua.RawSet(State, globals.Table);
        }

        Lua.Pop(State);
    }

    private void RunBuiltInFile(string file, ScriptTable clientTable)
    {
        using var stream = typeof(ScriptMachine).Assembly.GetManifestResourceStream(file)!;
        var text = new byte[stream.Length];
        stream.ReadExactly(text);
        Run(text, $"={BuiltInChunkName}", clientTable);
    }
}
