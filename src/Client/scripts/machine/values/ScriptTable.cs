namespace FleetClient;

/// <summary>A table of the scripts. Main thread. Once its machine has ended it is empty and keeps nothing.</summary>
public sealed class ScriptTable : ScriptReference
{
    internal ScriptTable(ScriptMachine machine, int place) : base(machine, place)
    {
    }

    /// <summary>How many values stand at 1, 2, 3 and so on.</summary>
    public int Count
    {
        get
        {
            using var access = new ScriptAccess(this);
            return access.IsOpen ? (int)Lua.RawLength(access.State, access.Table) : 0;
        }
    }

    /// <summary>A member as a value of this type.</summary>
    /// <exception cref="ScriptException">It is of another kind, or missing where the type has no null.</exception>
    public T? Get<T>(string key)
    {
        using var access = new ScriptAccess(this);
        return access.IsOpen ? access.Get<string, T>(key) : default;
    }

    /// <inheritdoc cref="Get{T}(string)"/>
    public T? Get<T>(int index)
    {
        using var access = new ScriptAccess(this);
        return access.IsOpen ? access.Get<int, T>(index) : default;
    }

    public void Set<T>(string key, T value)
    {
        using var access = new ScriptAccess(this);
        access.Set(key, value);
    }

    public void Set<T>(int index, T value)
    {
        using var access = new ScriptAccess(this);
        access.Set(index, value);
    }

    /// <summary>The table seen as a port, a record or a list.</summary>
    /// <exception cref="ScriptException">It lacks what the type needs.</exception>
    public T? As<T>() where T : class
    {
        using var access = new ScriptAccess(this);
        return access.IsOpen ? access.Read<T>(access.Table, "The table") : null;
    }

    /// <summary>The same for a type that is only known at run time.</summary>
    internal object? As(Type type)
    {
        using var access = new ScriptAccess(this);
        var marshaller = ScriptMarshallers.Of(type);
        return !access.IsOpen ? null
            : marshaller.TryReadBoxed(access.State, access.Table, out var value) ? value
            : throw ScriptMistake.Of(access.State, access.Table, "The table", marshaller);
    }

    /// <summary>All that it holds, in the table's own order.</summary>
    /// <exception cref="ScriptException">A key or a value is of another kind.</exception>
    public List<KeyValuePair<TKey, T>> Entries<TKey, T>()
    {
        var entries = new List<KeyValuePair<TKey, T>>();
        using var access = new ScriptAccess(this);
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

    /// <summary>All its values, in the table's own order.</summary>
    public List<T> Values<T>()
    {
        var values = new List<T>();
        using var access = new ScriptAccess(this);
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
