using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Converts arrays and lists to and from tables with indices from 1. The contents are copied.</summary>
/// <param name="finish">Creates the collection from the elements read.</param>
internal sealed class SequenceMarshaller<TAll, T>(Func<List<T>, TAll> finish) : ReferenceMarshaller<TAll>
    where TAll : class, IEnumerable<T>
{
    public override string Expects => $"table of {ScriptMarshaller<T>.Of.Expects}";

    public override bool Fits(nint state, int index) => Lua.Type(state, index) is LuaType.Table or <= LuaType.Nil;

    protected override void PushThere(nint state, TAll value)
    {
        _ = Lua.CheckStack(state, 8);
        var marshaller = ScriptMarshaller<T>.Of;
        var all = value switch
        {
            T[] array => array,
            List<T> list => CollectionsMarshal.AsSpan(list),
            _ => value.ToArray(),
        };
        Lua.NewTable(state, all.Length, 0);
        for (var i = 0; i < all.Length; i++)
        {
            marshaller.Push(state, all[i]);
            Lua.RawSetAt(state, -2, i + 1);
        }
    }

    protected override bool TryReadThere(nint state, int index, LuaType type, out TAll? value)
    {
        value = null;
        if (type != LuaType.Table)
        {
            return false;
        }

        _ = Lua.CheckStack(state, 8);
        var count = (int)Lua.RawLength(state, index);
        var all = new List<T>(count);
        for (var i = 1; i <= count; i++)
        {
            Lua.RawGetAt(state, index, i);
            var worked = ScriptMarshaller<T>.Of.TryRead(state, Lua.GetTop(state), out var item);
            Lua.Pop(state);
            if (!worked)
            {
                return false;
            }

            all.Add(item);
        }

        value = finish(all);
        return true;
    }
}
