namespace FleetClient;

/// <summary>
/// Collects the members of a class in the Lua table on top of the stack: kind, name, and function or value of each.
/// </summary>
internal sealed unsafe class ScriptMembers(nint state)
{
    private int count;

    public void Method(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("member"u8, name, call);

    /// <summary>Adds a property getter. The object is at stack index 1.</summary>
    public void Get(string name, delegate*<nint, int> getter) => Add("member"u8, name, getter);

    /// <summary>Adds a property setter. The object is at stack index 1, the value at 3.</summary>
    public void Set(string name, delegate*<nint, int> setter) => Add("set"u8, name, setter);

    /// <summary>Adds a static method. The name "new" is used for constructors.</summary>
    public void Static(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("static"u8, name, call);

    public void StaticGet(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("staticGet"u8, name, call);

    public void StaticSet(string name, delegate* unmanaged[Cdecl]<nint, int> call) => Add("staticSet"u8, name, call);

    /// <summary>Adds a constant or an enum value.</summary>
    public void Value<T>(string name, T value)
    {
        AppendHeader("static"u8, name);
        ScriptMarshaller<T>.Default.Push(state, value);
        AppendTopValue();
    }

    private void Add(ReadOnlySpan<byte> kind, string name, delegate* unmanaged[Cdecl]<nint, int> call)
    {
        AppendHeader(kind, name);
        Lua.PushFunction(state, (nint)call, 0);
        AppendTopValue();
    }

    private void Add(ReadOnlySpan<byte> kind, string name, delegate*<nint, int> accessor)
    {
        AppendHeader(kind, name);
        Lua.PushPointer(state, accessor);
        AppendTopValue();
    }

    private void AppendHeader(ReadOnlySpan<byte> kind, string name)
    {
        Lua.Push(state, kind);
        AppendTopValue();
        Lua.Push(state, name);
        AppendTopValue();
    }

    private void AppendTopValue() => Lua.RawSetAt(state, -2, ++count);
}
