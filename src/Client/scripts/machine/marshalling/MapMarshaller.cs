/*
 * Copies each entry through the marshallers of the key and item types, in both directions. Reading
 * walks the table with Lua's next, which takes the previous key from the stack at each step, and
 * gives up at the first entry that doesn't convert.
 */
namespace FleetClient;

/// <summary>Converts dictionaries to and from tables with the same keys. The contents are copied.</summary>
internal sealed class MapMarshaller<TMap, TKey, T> : ReferenceMarshaller<TMap>
    where TMap : class, IDictionary<TKey, T>, new()
{
    public override string ExpectedType => $"table of {ScriptMarshaller<T>.Default.ExpectedType}";

    protected override void PushNotNull(nint state, TMap value)
    {
        _ = Lua.CheckStack(state, 8);
        Lua.NewTable(state, 0, value.Count);
        foreach (var (key, item) in value)
        {
            ScriptMarshaller<TKey>.Default.Push(state, key);
            ScriptMarshaller<T>.Default.Push(state, item);
            Lua.RawSet(state, -3);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out TMap? value)
    {
        value = null;
        if (type != LuaType.Table)
        {
            return false;
        }

        _ = Lua.CheckStack(state, 8);
        var dictionary = new TMap();
        Lua.PushNil(state);
        while (Lua.Next(state, index) != 0)
        {
            // Next has pushed the key at top - 1 and the item at top.
            var top = Lua.GetTop(state);
            if (!ScriptMarshaller<TKey>.Default.TryRead(state, top - 1, out var key)
                || !ScriptMarshaller<T>.Default.TryRead(state, top, out var item))
            {
                // Removes the key as well, because no further call to Next will consume it.
                Lua.Pop(state, 2);
                return false;
            }

            dictionary[key] = item;
            // Pops only the item. Next needs the key to find the following entry.
            Lua.Pop(state);
        }

        value = dictionary;
        return true;
    }
}
