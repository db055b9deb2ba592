/*
 * Opens a scope on the Lua stack: a constructor notes the height and pushes a table, Get and Set
 * work on that table, and Dispose restores the height. Once the machine has ended, the table
 * constructor, Set and Dispose leave the stack alone.
 */
namespace FleetClient;

/// <summary>Keeps a table on the Lua stack until it is disposed.</summary>
internal readonly ref struct ScriptAccess
{
    private readonly ScriptMachine machine;
    private readonly int bottom;

    public ScriptAccess(ScriptTable table)
    {
        machine = table.Machine;
        if (!machine.HasEnded)
        {
            bottom = Lua.GetTop(State);
            _ = Lua.CheckStack(State, 8);
            table.Push(State);
        }
    }

    /// <summary>Puts the table of global variables on the stack. The machine must be running.</summary>
    public ScriptAccess(ScriptMachine machine)
    {
        this.machine = machine;
        bottom = Lua.GetTop(State);
        _ = Lua.CheckStack(State, 8);
        Lua.RawGetAt(State, Lua.Registry, Lua.Globals);
    }

    public bool IsOpen => !machine.HasEnded;

    public nint State => machine.State;

    /// <summary>
    /// The table lies directly above what was there before: with 3 values on the stack, bottom is 3
    /// and the table is at 4.
    /// </summary>
    public int Table => bottom + 1;

    public T Read<T>(int index, object name) => ScriptMarshaller<T>.Of.TryRead(State, index, out var value)
        ? value
        : throw ScriptMistake.Of(State, index, $"{name}", ScriptMarshaller<T>.Of);

    /// <summary>Reads a member of the table, including members that it inherits.</summary>
    public T Get<TKey, T>(TKey key) where TKey : notnull
    {
        ScriptMarshaller<TKey>.Of.Push(State, key);
        // A raw read ignores metatables, so only a nil from a table that has one needs the slower
        // call through machine.Get.
        if (Lua.RawGet(State, Table) == LuaType.Nil && Lua.GetMetatable(State, Table) != 0)
        {
            // Drops the nil and the metatable, so that the result of the call lands directly above
            // the table, where Read looks.
            Lua.SetTop(State, Table);
            machine.Get.Push(State);
            Lua.PushCopy(State, Table);
            ScriptMarshaller<TKey>.Of.Push(State, key);
            machine.Call(State, 2);
        }

        return Read<T>(Table + 1, key);
    }

    public void Set<TKey, T>(TKey key, T value)
    {
        if (IsOpen)
        {
            ScriptMarshaller<TKey>.Of.Push(State, key);
            ScriptMarshaller<T>.Of.Push(State, value);
            Lua.RawSet(State, Table);
        }
    }

    public void Dispose()
    {
        // Checked again here, because the machine may have ended since the constructor ran.
        if (IsOpen)
        {
            Lua.SetTop(State, bottom);
        }
    }
}
