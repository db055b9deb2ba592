namespace FleetClient;

/// <summary>
/// Reference to a Lua table. Main thread only. After the virtual machine has been closed, the table is empty and ignores
/// writes.
/// </summary>
public sealed class ScriptTable : ScriptReference
{
    internal ScriptTable(ScriptMachine machine, int reference) : base(machine, reference)
    {
    }

    /// <summary>Number of consecutive values in the table, starting at index 1.</summary>
    public int Count
    {
        get
        {
            using var access = new ScriptTableAccess(this);
            return access.IsOpen ? (int)Lua.RawLength(access.State, access.Table) : 0;
        }
    }

    /// <summary>Returns the value of a key, converted to a C# type.</summary>
    /// <exception cref="ScriptException">The value has the wrong type, or is missing although it is required.</exception>
    public T? Get<T>(string key)
    {
        using var access = new ScriptTableAccess(this);
        return access.IsOpen ? access.Get<string, T>(key) : default;
    }

    /// <inheritdoc cref="Get{T}(string)"/>
    public T? Get<T>(int index)
    {
        using var access = new ScriptTableAccess(this);
        return access.IsOpen ? access.Get<int, T>(index) : default;
    }

    public void Set<T>(string key, T value)
    {
        using var access = new ScriptTableAccess(this);
        access.Set(key, value);
    }

    public void Set<T>(int index, T value)
    {
        using var access = new ScriptTableAccess(this);
        access.Set(index, value);
    }

    /// <summary>Converts the table to a script port, a data class or a list.</summary>
    /// <exception cref="ScriptException">A required member is missing.</exception>
    public T? As<T>() where T : class
    {
        using var access = new ScriptTableAccess(this);
        return access.IsOpen ? access.Read<T>(access.Table, "The table") : null;
    }

    /// <summary>Like <see cref="As{T}()"/>, for a type that is known only at run time.</summary>
    internal object? As(Type type)
    {
        using var access = new ScriptTableAccess(this);
        var marshaller = ScriptMarshallers.GetMarshaller(type);
        return !access.IsOpen ? null
            : marshaller.TryReadBoxed(access.State, access.Table, out var value) ? value
            : throw ScriptTypeError.Create(access.State, access.Table, "The table", marshaller);
    }

    /// <summary>Returns all keys and values, in no particular order.</summary>
    /// <exception cref="ScriptException">A key or value has the wrong type.</exception>
    public List<KeyValuePair<TKey, T>> Entries<TKey, T>()
    {
        var entries = new List<KeyValuePair<TKey, T>>();
        using var access = new ScriptTableAccess(this);
        if (access.IsOpen)
        {
            Lua.PushNil(access.State);
            while (Lua.Next(access.State, access.Table) != 0)
            {
                var top = Lua.GetTop(access.State);
                entries.Add(new(access.Read<TKey>(top - 1, "A key"), access.Read<T>(top, "A value")));
                Lua.Pop(access.State);
            }
        }

        return entries;
    }

    /// <summary>Returns all values, in no particular order.</summary>
    public List<T> GetValues<T>()
    {
        var values = new List<T>();
        using var access = new ScriptTableAccess(this);
        if (access.IsOpen)
        {
            Lua.PushNil(access.State);
            while (Lua.Next(access.State, access.Table) != 0)
            {
                values.Add(access.Read<T>(Lua.GetTop(access.State), "A value"));
                Lua.Pop(access.State);
            }
        }

        return values;
    }
}
