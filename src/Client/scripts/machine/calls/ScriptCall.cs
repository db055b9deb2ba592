namespace FleetClient;

/// <summary>
/// One call of a script into the client, as the generated functions see it: reads the arguments, gives the results. No
/// error may leave such a function, so it hands them to <see cref="Fail"/>.
/// </summary>
internal readonly ref struct ScriptCall(nint state)
{
    /// <summary>The object that a method or property belongs to; false when it has been destroyed.</summary>
    public bool Self<T>(out T self) where T : class
    {
        if (ScriptMarshaller<T>.Of.TryRead(state, 1, out self) && Lua.Type(state, 1) == LuaType.Object)
        {
            return self is not null;
        }

        throw ScriptMistake.Of(state, 1, "The object before ':'", ScriptMarshaller<T>.Of);
    }

    /// <exception cref="ScriptException">The script gave something else.</exception>
    public T Read<T>(int index, string name) => ScriptMarshaller<T>.Of.TryRead(state, index, out var value)
        ? value
        : throw ScriptMistake.Of(state, index, name, ScriptMarshaller<T>.Of);

    /// <summary>The same for what scripts may leave out.</summary>
    public T Read<T>(int index, string name, T usual) =>
        Lua.Type(state, index) <= LuaType.Nil ? usual : Read<T>(index, name);

    /// <summary>Reads all further arguments, given one by one or as one table.</summary>
    public T[] ReadRest<T>(int index, string name)
    {
        var count = Lua.GetTop(state) - index + 1;
        if (count == 1 && Lua.Type(state, index) == LuaType.Table)
        {
            return Read<T[]>(index, name);
        }

        var all = new T[Math.Max(count, 0)];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = Read<T>(index + i, name);
        }

        return all;
    }

    public bool Fits<T>(int index) => ScriptMarshaller<T>.Of.Fits(state, index);

    /// <summary>How many arguments there are, without those at the end that are nil.</summary>
    public int Count()
    {
        var count = Lua.GetTop(state);
        while (count > 0 && Lua.Type(state, count) == LuaType.Nil)
        {
            count--;
        }

        return count;
    }

    /// <summary>Gives a result, after those already given.</summary>
    public void Give<T>(T value) => ScriptMarshaller<T>.Of.Push(state, value);

    /// <summary>Ends a function that failed; the script then gets the error.</summary>
    public int Fail(Exception error) => ScriptFailure.Raise(state, error);
}
