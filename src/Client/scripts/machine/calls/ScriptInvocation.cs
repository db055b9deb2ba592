namespace FleetClient;

/// <summary>
/// Call from C# to a Lua function: create it, push the arguments, run it once, dispose it. If the virtual machine has
/// been closed, nothing runs and results are null or 0.
/// </summary>
internal readonly ref struct ScriptInvocation
{
    private readonly ScriptMachine? machine;
    private readonly int bottom;

    public ScriptInvocation(ScriptFunction function)
    {
        if (!function.Machine.HasEnded)
        {
            machine = function.Machine;
            bottom = machine.Enter();
            function.Push(machine.State);
        }
    }

    /// <summary>Calls a method of a table, with the table as the first argument.</summary>
    /// <exception cref="ScriptException">The table has no such function.</exception>
    public ScriptInvocation(ScriptTable table, ScriptName name)
    {
        if (table.Machine.HasEnded)
        {
            return;
        }

        machine = table.Machine;
        bottom = machine.Enter();
        var state = machine.State;
        table.Push(state);
        machine.Names.Push(state, name);
        if (Lua.RawGet(state, bottom + 1) == LuaType.Nil)
        {
            PushInherited(name);
        }

        Lua.Rotate(state, bottom + 1, 1);
    }

    public void Push<T>(T value)
    {
        if (machine is not null)
        {
            ScriptMarshaller<T>.Of.Push(machine.State, value);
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
        return ScriptMarshaller<T>.Of.TryRead(state, bottom + 1, out var result)
            ? result
            : throw ScriptMistake.Of(state, bottom + 1, $"The result of '{name}'", ScriptMarshaller<T>.Of);
    }

    /// <summary>Runs the function and returns all of its results.</summary>
    public object?[]? AskAll()
    {
        const int all = -1;
        if (!Run(all))
        {
            return null;
        }

        var state = machine!.State;
        var results = new object?[Lua.GetTop(state) - bottom];
        for (var i = 0; i < results.Length; i++)
        {
            ScriptMarshaller<object?>.Of.TryRead(state, bottom + 1 + i, out results[i]);
        }

        return results;
    }

    public void Dispose() => machine?.Leave(bottom);

    private bool Run(int results)
    {
        if (machine is null)
        {
            return false;
        }

        return Lua.PCall(machine.State, Lua.GetTop(machine.State) - bottom - 1, results, bottom)
            ? true
            : throw machine.TakeError(machine.State);
    }

    /// <summary>Replaces nil on the stack by the function that the table inherits through its metatable.</summary>
    private void PushInherited(ScriptName name)
    {
        var state = machine!.State;
        try
        {
            Lua.SetTop(state, bottom + 1);
            machine.Get.Push(state);
            Lua.PushCopy(state, bottom + 1);
            machine.Names.Push(state, name);
            machine.Call(state, 2);
            if (Lua.Type(state, bottom + 2) == LuaType.Nil)
            {
                throw new ScriptException($"The table has no '{name.Text}'.");
            }
        }
        catch
        {
            machine.Leave(bottom);
            throw;
        }
    }
}
