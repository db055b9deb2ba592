/*
 * Uses the public instance fields of the message class as table keys, in both directions. Reading
 * starts from a new instance and sets only the fields that the table names, so omitted ones keep
 * what the constructor gave them. A value that isn't a table returns false, but an unknown name or
 * a member of the wrong type throws, so that the error can name the member.
 */
using System.Reflection;

namespace FleetClient;

/// <summary>
/// Converts network messages to and from tables with the same member names. Tables from scripts may omit members, but
/// unknown members are an error.
/// </summary>
internal sealed class MessageMarshaller<T> : ReferenceMarshaller<T> where T : class, new()
{
    /// <summary>
    /// Built once per message type. Names are matched exactly, including case.
    /// </summary>
    private static readonly Dictionary<string, FieldInfo> members =
        typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance).ToDictionary(static member => member.Name);

    public override string ExpectedType => $"table with members of {typeof(T).Name}";

    protected override void PushNotNull(nint state, T value)
    {
        _ = Lua.CheckStack(state, 8);
        Lua.NewTable(state, 0, members.Count);
        foreach (var (name, member) in members)
        {
            Lua.Push(state, name);
            // Goes by the declared field type, as reading does. A null reference is pushed as nil,
            // which leaves the key out of the table.
            ScriptMarshallers.GetMarshaller(member.FieldType).PushBoxed(state, member.GetValue(value));
            Lua.RawSet(state, -3);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out T? value)
    {
        value = type == LuaType.Table ? new T() : null;
        if (value is null)
        {
            return false;
        }

        _ = Lua.CheckStack(state, 8);
        Lua.PushNil(state);
        while (Lua.Next(state, index) != 0)
        {
            var top = Lua.GetTop(state);
            // The type is checked first because Lua's own conversion of a number to text changes
            // the key on the stack, which would confuse Next.
            var name = Lua.Type(state, top - 1) == LuaType.Text ? Lua.Text(state, top - 1) : "";
            var member = members.GetValueOrDefault(name)
                ?? throw new ScriptException($"{typeof(T).Name} has no '{name}'");
            var marshaller = ScriptMarshallers.GetMarshaller(member.FieldType);
            member.SetValue(value, marshaller.TryReadBoxed(state, top, out var memberValue)
                ? memberValue
                : throw ScriptTypeError.Create(state, top, $"{typeof(T).Name}.{name}", marshaller));
            Lua.Pop(state);
        }

        return true;
    }
}
