/*
 * Handles the type object, where only the value itself tells how to convert it. Pushing looks up
 * the marshaller of the value's run-time type. Reading chooses by Lua type, with tables and
 * functions going through the machine's References and C# objects through its Objects.
 */
namespace FleetClient;

/// <summary>
/// Converts values of any type. Values from Lua become null, bool, int (long if too large), double, string,
/// <see cref="ScriptTable"/>, <see cref="ScriptFunction"/> or the original C# object.
/// </summary>
internal sealed class AnyMarshaller : ReferenceMarshaller<object>
{
    public override string ExpectedType => "value";

    protected override void PushNotNull(nint state, object value)
    {
        // A bare object would find this same marshaller again and recurse without end, so it goes
        // straight to Objects.
        if (value.GetType() is { } type && type != typeof(object))
        {
            ScriptMarshallers.GetMarshaller(type).PushBoxed(state, value);
        }
        else
        {
            ScriptMachine.FromState(state).Objects.Push(state, value);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out object? value)
    {
        value = type switch
        {
            LuaType.Boolean => Lua.ToBoolean(state, index) != 0,
            LuaType.Number => ReadNumber(state, index),
            LuaType.Text => Lua.Text(state, index),
            LuaType.Table => ScriptMachine.FromState(state).References.ReadTable(state, index),
            LuaType.Function => ScriptMachine.FromState(state).References.ReadFunction(state, index),
            LuaType.Object => ScriptMachine.FromState(state).Objects.Read(state, index),
            _ => null,
        };
        // A null from Objects still counts as a successful read, whereas a Lua type without a case
        // above fails.
        return value is not null || type == LuaType.Object;
    }

    /// <summary>
    /// Boxes 5 as int, 3000000000 as long, and 5.0, which Lua stores as a float, as double.
    /// </summary>
    private static unsafe object ReadNumber(nint state, int index)
    {
        if (Lua.IsInteger(state, index) == 0)
        {
            return Lua.ToNumber(state, index, null);
        }

        var integer = Lua.ToInteger(state, index, null);
        // Without the cast to object both branches would become long, and no number would be boxed
        // as int.
        return integer is >= int.MinValue and <= int.MaxValue ? (int)integer : (object)integer;
    }
}
