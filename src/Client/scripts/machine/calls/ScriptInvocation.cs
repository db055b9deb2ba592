namespace FleetClient;

/// <summary>
/// Call from C# to a Lua function: create it, push the arguments, run it once, dispose it. If the virtual machine has
/// been closed, nothing runs and results are null or 0.
/// </summary>
internal readonly ref struct ScriptInvocation
{
    private readonly ScriptMachine? machine;
    private readonly int stackBase;

    public ScriptInvocation(ScriptFunction function)
    {
        if (!function.Machine.IsDisposed)
        {
            machine = function.Machine;
            stackBase = machine.Enter();
            function.Push(machine.State);
        }
    }

    /// <summary>Calls a method of a table, with the table as the first argument.</summary>
    /// <exception cref="ScriptException">The table has no such function.</exception>
    public ScriptInvocation(ScriptTable table, ScriptName name)
    {
        if (table.Machine.IsDisposed)
        {
            return;
        }

        machine = table.Machine;
        stackBase = machine.Enter();
        var state = machine.State;
        table.Push(state);
        machine.Names.Push(state, name);
        if (Lua.RawGet(state, stackBase + 1) == LuaType.Nil)
        {
            PushInheritedFunction(name);
        }

        Lua.Rotate(state, stackBase + 1, 1);
    }

    public void Push<T>(T value)
    {
        if (machine is not null)
        {
            ScriptMarshaller<T>.Default.Push(machine.State, value);
        }
    }

    /// <summary>Runs the function and ignores its results.</summary>
    /// <exception cref="ScriptException">The script failed.</exception>
    public void Run() => Run(0);

    /// <summary>Runs the function and returns its first result.</summary>
    /// <param name="name">Function name for error messages.</param>
    /// <exception cref="ScriptException">The script failed or returned the wrong type.</exception>
    public T Ask<T>(string name)
    {
        if (!Run(1))
        {
            return default!;
        }

        var state = machine!.State;
        return ScriptMarshaller<T>.Default.TryRead(state, stackBase + 1, out var result)
            ? result
            : throw ScriptTypeError.Create(state, stackBase + 1, $"The result of '{name}'", ScriptMarshaller<T>.Default);
    }

    /// <summary>Runs the function and returns all of its results.</summary>
    public object?[]? AskAll()
    {
        const int allResults = -1;
        if (!Run(allResults))
        {
            return null;
        }

        var state = machine!.State;
        var results = new object?[Lua.GetTop(state) - stackBase];
        for (var i = 0; i < results.Length; i++)
        {
            ScriptMarshaller<object?>.Default.TryRead(state, stackBase + 1 + i, out results[i]);
        }

        return results;
    }

    public void Dispose() => machine?.Leave(stackBase);

    private bool Run(int resultCount)
    {
        if (machine is null)
        {
            return false;
        }

        return Lua.PCall(machine.State, Lua.GetTop(machine.State) - stackBase - 1, resultCount, stackBase)
            ? true
            : throw machine.PopError(machine.State);
    }

    /// <summary>Replaces nil on the stack by the function that the table inherits through its metatable.</summary>
    private void PushInheritedFunction(ScriptName name)
    {
        var state = machine!.State;
        try
        {
            Lua.SetTop(state, stackBase + 1);
            machine.Get.Push(state);
            Lua.PushCopy(state, stackBase + 1);
            machine.Names.Push(state, name);
            machine.Call(state, 2);
            if (Lua.Type(state, stackBase + 2) == LuaType.Nil)
            {
                throw new ScriptException($"The table has no '{name.Text}'.");
            }
        }
        catch
        {
            machine.Leave(stackBase);
            throw;
        }
    }
}
