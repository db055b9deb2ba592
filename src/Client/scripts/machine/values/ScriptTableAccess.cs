/*
 * Brackets work on one Lua table. A constructor notes the stack height and pushes the table just
 * above it, the members address it through Table, and Dispose cuts the stack back to the noted
 * height, so values that Get leaves behind need no pop. If the machine is already disposed,
 * nothing is pushed; Set and Dispose then do nothing, and readers must check IsOpen first.
 */
namespace FleetClient;

/// <summary>Keeps a table on the Lua stack until it is disposed.</summary>
internal readonly ref struct ScriptTableAccess
{
    private readonly ScriptMachine machine;
    private readonly int stackBase;

    public ScriptTableAccess(ScriptTable table)
    {
        machine = table.Machine;
        if (!machine.IsDisposed)
        {
            stackBase = Lua.GetTop(State);
            _ = Lua.CheckStack(State, 8);
            table.Push(State);
        }
    }

    /// <summary>Puts the table of global variables on the stack. The machine must be running.</summary>
    public ScriptTableAccess(ScriptMachine machine)
    {
        this.machine = machine;
        stackBase = Lua.GetTop(State);
        _ = Lua.CheckStack(State, 8);
        Lua.RawGetAt(State, Lua.Registry, Lua.Globals);
    }

    public bool IsOpen => !machine.IsDisposed;

    public nint State => machine.State;

    public int Table => stackBase + 1;

    public T Read<T>(int index, object name) => ScriptMarshaller<T>.Default.TryRead(State, index, out var value)
        ? value
        : throw ScriptTypeError.Create(State, index, $"{name}", ScriptMarshaller<T>.Default);

    /// <summary>Reads a member of the table, including members that it inherits.</summary>
    public T Get<TKey, T>(TKey key) where TKey : notnull
    {
        ScriptMarshaller<TKey>.Default.Push(State, key);
        // The raw read bypasses metatables; only a nil result on a table that has one leads to the
        // slower lookup through machine.Get.
        if (Lua.RawGet(State, Table) == LuaType.Nil && Lua.GetMetatable(State, Table) != 0)
        {
            // Drops the nil and the metatable, so that the call's result lands at Table + 1, where
            // it is read below.
            Lua.SetTop(State, Table);
            machine.Get.Push(State);
            Lua.PushCopy(State, Table);
            ScriptMarshaller<TKey>.Default.Push(State, key);
            machine.Call(State, 2);
        }

        return Read<T>(Table + 1, key);
    }

    public void Set<TKey, T>(TKey key, T value)
    {
        if (IsOpen)
        {
            ScriptMarshaller<TKey>.Default.Push(State, key);
            ScriptMarshaller<T>.Default.Push(State, value);
            Lua.RawSet(State, Table);
        }
    }

    public void Dispose()
    {
        if (IsOpen)
        {
            Lua.SetTop(State, stackBase);
        }
    }
}
