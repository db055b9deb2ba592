namespace FleetClient;

/// <summary>Converts byte arrays to and from Lua strings, which can contain any bytes.</summary>
internal sealed class BytesMarshaller : ReferenceMarshaller<byte[]>
{
    public override string Expects => "text";

    protected override void PushThere(nint state, byte[] value) => Lua.Push(state, (ReadOnlySpan<byte>)value);

    protected override bool TryReadThere(nint state, int index, LuaType type, out byte[]? value)
    {
        value = type == LuaType.Text ? Lua.Bytes(state, index).ToArray() : null;
        return type == LuaType.Text;
    }
}
