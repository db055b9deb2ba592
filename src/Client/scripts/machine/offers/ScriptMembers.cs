namespace FleetClient;

/// <summary>
/// Lists the members of one class for the scripts' side: kind, name and function or value of each, in a table on top of
/// the stack.
/// </summary>
internal sealed unsafe class ScriptMembers(nint state)
{
    private int count;

    public void Method(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("method"u8, name, call);

    public void Get(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("get"u8, name, call);

    public void Set(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("set"u8, name, call);

    /// <summary>A static method; one called "new" is the constructor.</summary>
    public void Static(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("static"u8, name, call);

    public void StaticGet(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("staticGet"u8, name, call);

    public void StaticSet(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("staticSet"u8, name, call);

    /// <summary>A constant, or a value of an enumeration.</summary>
    public void Value<T>(string name, T value)
    {
        Begin("static"u8, name);
        ScriptForm<T>.Of.Push(state, value);
        Close();
    }

    private void Add(ReadOnlySpan<byte> kind, string name, delegate* unmanaged[Cdecl]<nint, int> call)
    {
        Begin(kind, name);
        Lua.PushFunction(state, (nint)call, 0);
        Close();
    }

    private void Begin(ReadOnlySpan<byte> kind, string name)
    {
        Lua.Push(state, kind);
        Close();
        Lua.Push(state, name);
        Close();
    }

    private void Close() => Lua.RawSetAt(state, -2, ++count);
}
