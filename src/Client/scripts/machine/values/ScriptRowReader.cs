namespace FleetClient;

/// <summary>Reads the values of one table that lies on the stack, by their keys.</summary>
/// <param name="index">Where the table lies.</param>
/// <param name="name">What the table is, for error messages.</param>
internal readonly ref struct ScriptRowReader(nint state, int index, string name)
{
    /// <exception cref="ScriptException">It is of another kind, or missing where the type has no null.</exception>
    public T Read<T>(ScriptName key)
    {
        ScriptMachine.Of(state).Names.Push(state, key);
        Lua.RawGet(state, index);
        var top = Lua.GetTop(state);
        if (!ScriptMarshaller<T>.Of.TryRead(state, top, out var value))
        {
            throw ScriptMistake.Of(state, top, $"{name}.{key.Text}", ScriptMarshaller<T>.Of);
        }

        Lua.Pop(state);
        return value;
    }
}
