namespace FleetClient;

/// <summary>Converts dictionaries to and from tables with the same keys. The contents are copied.</summary>
internal sealed class MapMarshaller<TKey, T> : ReferenceMarshaller<Dictionary<TKey, T>> where TKey : notnull
{
    public override string Expects => $"table of {ScriptMarshaller<T>.Of.Expects}";

    protected override void PushThere(nint state, Dictionary<TKey, T> value)
    {
        _ = Lua.CheckStack(state, 8);
        Lua.NewTable(state, 0, value.Count);
        foreach (var (key, item) in value)
        {
            ScriptMarshaller<TKey>.Of.Push(state, key);
            ScriptMarshaller<T>.Of.Push(state, item);
            Lua.RawSet(state, -3);
        }
    }

    protected override bool TryReadThere(nint state, int index, LuaType type, out Dictionary<TKey, T>? value)
    {
        value = null;
        if (type != LuaType.Table)
        {
            return false;
        }

        _ = Lua.CheckStack(state, 8);
        var all = new Dictionary<TKey, T>();
        Lua.PushNil(state);
        while (Lua.Next(state, index) != 0)
        {
            var top = Lua.GetTop(state);
            if (!ScriptMarshaller<TKey>.Of.TryRead(state, top - 1, out var key)
                || !ScriptMarshaller<T>.Of.TryRead(state, top, out var item))
            {
                Lua.Pop(state, 2);
                return false;
            }

            all[key] = item;
            Lua.Pop(state);
        }

        value = all;
        return true;
    }
}
