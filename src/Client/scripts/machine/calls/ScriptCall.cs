namespace FleetClient;

/// <summary>
/// Context of a call from Lua to C#, used by generated functions to read arguments and return results. Exceptions must
/// not leave such a function: pass them to <see cref="Fail"/>.
/// </summary>
internal readonly ref struct ScriptCall(nint state)
{
    /// <summary>Reads the object on which a method or property was called. Returns false if it has been destroyed.</summary>
    public bool Self<T>(out T self) where T : class
    {
        if (ScriptMarshaller<T>.Default.TryRead(state, 1, out self) && Lua.Type(state, 1) == LuaType.Object)
        {
            return self is not null;
        }

        throw ScriptTypeError.Create(state, 1, "The object before ':'", ScriptMarshaller<T>.Default);
    }

    /// <summary>Reads an argument that the script must pass.</summary>
    /// <exception cref="ScriptException">The argument has the wrong type.</exception>
    public T Read<T>(int index, string name) => ScriptMarshaller<T>.Default.TryRead(state, index, out var value)
        ? value
        : throw ScriptTypeError.Create(state, index, name, ScriptMarshaller<T>.Default);

    /// <summary>Reads an argument that the script may omit. Returns the default value in that case.</summary>
    public T Read<T>(int index, string name, T defaultValue) =>
        Lua.Type(state, index) <= LuaType.Nil ? defaultValue : Read<T>(index, name);

    /// <summary>Reads all remaining arguments, passed either individually or as one table.</summary>
    public T[] ReadRest<T>(int index, string name)
    {
        var count = Lua.GetTop(state) - index + 1;
        if (count == 1 && Lua.Type(state, index) == LuaType.Table)
        {
            return Read<T[]>(index, name);
        }

        var values = new T[Math.Max(count, 0)];
        for (var i = 0; i < values.Length; i++)
        {
            values[i] = Read<T>(index + i, name);
        }

        return values;
    }

    /// <summary>Copies a list to the table that the script passed, because the called method may have filled it.</summary>
    public void WriteBack<T>(int index, List<T>? items)
    {
        if (items is null)
        {
            return;
        }

        var count = Math.Max(items.Count, (int)Lua.RawLength(state, index));
        for (var i = 0; i < count; i++)
        {
            if (i < items.Count)
            {
                Give(items[i]);
            }
            else
            {
                Lua.PushNil(state);
            }

            Lua.RawSetAt(state, index, i + 1);
        }
    }

    public bool Fits<T>(int index) => ScriptMarshaller<T>.Default.Accepts(state, index);

    /// <summary>Returns the number of arguments, without trailing nil values.</summary>
    public int Count()
    {
        var count = Lua.GetTop(state);
        while (count > 0 && Lua.Type(state, count) == LuaType.Nil)
        {
            count--;
        }

        return count;
    }

    /// <summary>Adds a value to the results that the script receives.</summary>
    public void Give<T>(T value) => ScriptMarshaller<T>.Default.Push(state, value);

    /// <summary>Ends the function with an error, which is raised in the script.</summary>
    public int Fail(Exception error) => ScriptErrorRaiser.Raise(state, error);
}
