namespace FleetClient;

/// <summary>
/// Converts delegates to and from Lua functions. The same function always gives the same delegate, so that event handlers
/// can be removed again.
/// </summary>
internal sealed class DelegateMarshaller<T> : ReferenceMarshaller<T> where T : Delegate
{
    public override string ExpectedType => "function";

    public override bool Accepts(nint state, int index) =>
        Lua.Type(state, index) is LuaType.Function or LuaType.Object or <= LuaType.Nil;

    protected override void PushNotNull(nint state, T value)
    {
        if (value.Target is ScriptFunction function && value.HasSingleTarget)
        {
            function.Push(state);
        }
        else
        {
            ScriptMachine.FromState(state).Objects.Push(state, value);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out T? value)
    {
        var machine = ScriptMachine.FromState(state);
        value = type switch
        {
            LuaType.Function => machine.References.ReadFunction(state, index).As<T>(),
            LuaType.Object => machine.Objects.Read(state, index) as T,
            _ => null,
        };
        return value is not null;
    }
}
