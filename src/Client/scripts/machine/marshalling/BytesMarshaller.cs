namespace FleetClient;

/// <summary>Converts byte arrays to and from Lua strings, which can contain any bytes.</summary>
internal sealed class BytesMarshaller : ReferenceMarshaller<byte[]>
{
    public override string ExpectedType => "text";

    protected override void PushNotNull(nint state, byte[] value) => Lua.Push(state, (ReadOnlySpan<byte>)value);

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out byte[]? value)
    {
        value = type == LuaType.Text ? Lua.Bytes(state, index).ToArray() : null;
        return type == LuaType.Text;
    }
}
