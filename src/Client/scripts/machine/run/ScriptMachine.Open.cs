namespace FleetClient;

// What stands in a new machine before its first script.
internal sealed partial class ScriptMachine
{
    private static readonly string[] libraries = ["string", "table", "math", "utf8", "coroutine", "os"];

    private ScriptTable modules = null!;

    /// <summary>Reads a table's member, which it may have from its ancestors.</summary>
    public ScriptFunction Get { get; private set; } = null!;

    /// <summary>Makes what scripts see of a class a module, which "require" finds before any file.</summary>
    public void AddModule(string path, string className) => modules.Set(path, GetGlobal<ScriptTable>(className));

    /// <summary>A global value; null when there is none.</summary>
    public T? GetGlobal<T>(string name) where T : class
    {
        using var globals = new ScriptAccess(this);
        return globals.Get<string, T?>(name);
    }

    /// <summary>Makes a global table, unless there is one of this name.</summary>
    public void EnsureTable(string name)
    {
        using var globals = new ScriptAccess(this);
        ScriptMarshaller<string>.Of.Push(State, name);
        if (Lua.RawGet(State, globals.Table) != LuaType.Table)
        {
            globals.Set(name, NewTable());
        }
    }

    public ScriptTable NewTable()
    {
        Lua.NewTable(State, 0, 0);
        var table = References.ReadTable(State, Lua.GetTop(State));
        Lua.Pop(State);
        return table;
    }

    private void Open(int quickSteps)
    {
        OpenLibrary("base");
        foreach (var library in libraries)
        {
            OpenLibrary(library);
        }

        // Both sides meet in one table: the client's functions, and what the Lua files beside this make of them.
        var client = NewTable();
        client.Push(State);
        ScriptFunctions.AddTo(State);
        Lua.Pop(State);
        client.Set("names", Classes.Names.ToArray());
        client.Set("quickSteps", quickSteps);
        RunOwn("classes.lua", client);
        RunOwn("sandbox.lua", client);
        Classes.Metatable = client.Get<ScriptFunction>("metatable")!;
        Get = client.Get<ScriptFunction>("get")!;
        modules = client.Get<ScriptTable>("modules")!;
    }

    private void OpenLibrary(string name)
    {
        Lua.PushFunction(State, LuaExports.Of($"luaopen_{name}"), 0);
        Call(State, 0);
        using (var globals = new ScriptAccess(this))
        {
            Lua.Push(State, name == "base" ? "_G" : name);
            Lua.PushCopy(State, globals.Table - 1);
            Lua.RawSet(State, globals.Table);
        }

        Lua.Pop(State);
    }

    private void RunOwn(string file, ScriptTable client)
    {
        using var stream = typeof(ScriptMachine).Assembly.GetManifestResourceStream(file)!;
        var text = new byte[stream.Length];
        stream.ReadExactly(text);
        Run(text, $"={OwnFiles}", client);
    }
}
