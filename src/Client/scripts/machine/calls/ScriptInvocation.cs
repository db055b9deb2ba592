namespace FleetClient;

/// <summary>
/// One call of the client into a script: made with the function, given its arguments, run once, disposed. Nothing
/// happens, and results are null or 0, when the machine has ended.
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

    /// <summary>Calls a function of a table with the table itself first.</summary>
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

    /// <exception cref="ScriptException">The script failed.</exception>
    public void Run() => Run(0);

    /// <summary>Runs it and reads its first result.</summary>
    /// <param name="name">What was called, for the error message.</param>
    /// <exception cref="ScriptException">The script failed, or answered something else.</exception>
    public T Ask<T>(string name)
    {
        if (!Run(1))
        {
            return default!;
        }

        var state = machine!.State;
        return ScriptMarshaller<T>.Of.TryRead(state, bottom + 1, out var result)
            ? result
            : throw ScriptMistake.Of(state, bottom + 1, $"The answer of '{name}'", ScriptMarshaller<T>.Of);
    }

    /// <summary>Runs it and reads all results.</summary>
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

    /// <summary>Puts the function that the table has from others in the place of nil.</summary>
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
