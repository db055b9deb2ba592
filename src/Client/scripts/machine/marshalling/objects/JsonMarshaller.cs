/*
 * Maps JSON trees to Lua tables and back by recursion. Writing sends each nested node through the
 * shared marshaller again, while reading passes a depth along to limit nesting. A null inside an
 * array or object is written as the RapidJson.@null object, because assigning nil would leave no
 * entry in the table, and reading turns that object back into null. A value that JSON can't hold
 * throws a ScriptTypeError instead of returning false.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>
/// Converts JSON to and from plain tables. A table with a value at index 1 is an array, any other an object.
/// </summary>
internal sealed class JsonMarshaller : ReferenceMarshaller<JsonNode>
{
    /// <summary>
    /// Tables at depths 0 to 63 are read. One at depth 64 reaches the error case in Read, which
    /// also ends the recursion for a table that contains itself.
    /// </summary>
    private const int MaxDepth = 64;

    public override string ExpectedType => "value that JSON can hold";

    protected override void PushNotNull(nint state, JsonNode value)
    {
        _ = Lua.CheckStack(state, 8);
        switch (value)
        {
            case JsonArray array:
                Lua.NewTable(state, array.Count, 0);
                for (var i = 0; i < array.Count; i++)
                {
                    PushElement(state, array[i]);
                    Lua.RawSetAt(state, -2, i + 1);
                }

                break;
            case JsonObject members:
                Lua.NewTable(state, 0, members.Count);
                foreach (var (key, member) in members)
                {
                    Lua.Push(state, key);
                    PushElement(state, member);
                    Lua.RawSet(state, -3);
                }

                break;
            default:
                // The marshaller for object picks the Lua type from the run-time type of the plain
                // value.
                ScriptMarshaller<object?>.Default.Push(state, ToPlainValue(value.AsValue()));
                break;
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out JsonNode? value)
    {
        // Doesn't return false: an unsuitable value throws from Read, which knows the depth. The
        // value can be null here when the script passes RapidJson.@null.
        value = Read(state, index, type, 0);
        return true;
    }

    /// <summary>
    /// Used only for nested values. A null at the top level is pushed as nil by the base class.
    /// </summary>
    private static void PushElement(nint state, JsonNode? value)
    {
        if (value is null)
        {
            ScriptMarshaller<object?>.Default.Push(state, RapidJson.@null);
        }
        else
        {
            ScriptMarshaller<JsonNode?>.Default.Push(state, value);
        }
    }

    /// <summary>
    /// A number available as long stays a Lua integer. One such as 1.5 isn't, and becomes a double.
    /// </summary>
    private static object? ToPlainValue(JsonValue value) => value.GetValueKind() switch
    {
        JsonValueKind.Number => value.TryGetValue(out long integer) ? (object)integer : value.GetValue<double>(),
        JsonValueKind.String => value.GetValue<string>(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    /// <summary>
    /// Integers are tried before doubles, so both 3 and 3.0 become the integer 3, while 3.5 falls
    /// to the double case. A table that is too deep matches no case but the last.
    /// </summary>
    private static JsonNode? Read(nint state, int index, LuaType type, int depth) => type switch
    {
        LuaType.Table when depth < MaxDepth => ReadTable(state, index, depth),
        LuaType.Boolean => Lua.ToBoolean(state, index) != 0,
        LuaType.Text => Lua.Text(state, index),
        LuaType.Number when ScriptMarshaller<long>.Default.TryRead(state, index, out var integer) => integer,
        LuaType.Number when ScriptMarshaller<double>.Default.TryRead(state, index, out var number) => number,
        LuaType.Object when ScriptMachine.FromState(state).Objects.Read(state, index) == RapidJson.@null => null,
        _ => throw ScriptTypeError.Create(state, index, $"At depth {depth}", ScriptMarshaller<JsonNode?>.Default),
    };

    private static JsonNode ReadTable(nint state, int index, int depth)
    {
        _ = Lua.CheckStack(state, 8);
        var array = new JsonArray();
        for (var i = 1L; i <= Lua.RawLength(state, index); i++)
        {
            var type = Lua.RawGetAt(state, index, i);
            // A hole within the length becomes a JSON null, so later elements keep their
            // positions.
            array.Add(type == LuaType.Nil ? null : Read(state, Lua.GetTop(state), type, depth + 1));
            Lua.Pop(state);
        }

        // An empty table has no elements and so becomes an empty object. Once there are elements,
        // named keys in the same table are not read.
        return array.Count > 0 ? array : ReadMembers(state, index, depth);
    }

    private static JsonObject ReadMembers(nint state, int index, int depth)
    {
        var members = new JsonObject();
        Lua.PushNil(state);
        while (Lua.Next(state, index) != 0)
        {
            var top = Lua.GetTop(state);
            // Keys needn't be text: the number 5 becomes "5". Reading by actual type also leaves
            // the key on the stack unconverted, as Next requires.
            var key = ScriptMarshaller<object?>.Default.TryRead(state, top - 1, out var keyValue) ? $"{keyValue}" : "";
            members[key] = Read(state, top, Lua.Type(state, top), depth + 1);
            // Leaves the key for the next step.
            Lua.Pop(state);
        }

        return members;
    }
}
