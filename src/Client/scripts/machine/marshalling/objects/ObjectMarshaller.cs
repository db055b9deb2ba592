namespace FleetClient;

/// <summary>Passes C# objects by reference: the same object is always the same Lua value.</summary>
internal sealed class ObjectMarshaller<T> : ReferenceMarshaller<T> where T : class
{
    public override string Expects => typeof(T).Name;

    protected override void PushThere(nint state, T value) => ScriptMachine.Of(state).Objects.Push(state, value);

    protected override bool TryReadThere(nint state, int index, LuaType type, out T? value)
    {
        value = null;
        if (type != LuaType.Object)
        {
            return false;
        }

        var thing = ScriptMachine.Of(state).Objects.Read(state, index);
        value = thing as T;
        return value is not null || thing is null;
    }
}
