namespace FleetClient;

/// <summary>Reads values from a table on the Lua stack.</summary>
/// <param name="index">Stack index of the table.</param>
/// <param name="name">Name of the table for error messages.</param>
internal readonly ref struct ScriptRowReader(nint state, int index, string name)
{
    /// <summary>Reads the value of a key and converts it to a C# type.</summary>
    /// <exception cref="ScriptException">The value has the wrong type, or is missing although it is required.</exception>
    public T Read<T>(ScriptName key)
    {
        ScriptMachine.FromState(state).Names.Push(state, key);
        Lua.RawGet(state, index);
        var top = Lua.GetTop(state);
        if (!ScriptMarshaller<T>.Default.TryRead(state, top, out var value))
        {
            throw ScriptTypeError.Create(state, top, $"{name}.{key.Text}", ScriptMarshaller<T>.Default);
        }

        Lua.Pop(state);
        return value;
    }
}
