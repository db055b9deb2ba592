/*
 * Copies elements one by one through the marshaller of the element type and shifts between C#
 * indices from 0 and Lua indices from 1. Reading gathers the elements in a list, which
 * createSequence turns into the requested collection. One element that fails makes the whole read
 * fail.
 */
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Converts arrays and lists to and from tables with indices from 1. The contents are copied.</summary>
/// <param name="createSequence">Creates the collection from the elements read.</param>
internal sealed class SequenceMarshaller<TAll, T>(Func<List<T>, TAll> createSequence) : ReferenceMarshaller<TAll>
    where TAll : class, IEnumerable<T>
{
    public override string ExpectedType => $"table of {ScriptMarshaller<T>.Default.ExpectedType}";

    /// <summary>
    /// Looks only at the type, where the base version would read the whole table. An overload
    /// accepted here can therefore still fail on an element when it is read.
    /// </summary>
    public override bool Accepts(nint state, int index) => Lua.Type(state, index) is LuaType.Table or <= LuaType.Nil;

    protected override void PushNotNull(nint state, TAll value)
    {
        _ = Lua.CheckStack(state, 8);
        var marshaller = ScriptMarshaller<T>.Default;
        // Arrays and lists are used in place as a span, so a list must not change while its
        // elements are pushed.
        var elements = value switch
        {
            T[] array => array,
            List<T> list => CollectionsMarshal.AsSpan(list),
            _ => value.ToArray(),
        };
        Lua.NewTable(state, elements.Length, 0);
        for (var i = 0; i < elements.Length; i++)
        {
            marshaller.Push(state, elements[i]);
            Lua.RawSetAt(state, -2, i + 1);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out TAll? value)
    {
        value = null;
        if (type != LuaType.Table)
        {
            return false;
        }

        _ = Lua.CheckStack(state, 8);
        // The raw length ignores metamethods. In a table with holes Lua may stop at any border, so
        // elements after a nil can be left out.
        var count = (int)Lua.RawLength(state, index);
        var elements = new List<T>(count);
        for (var i = 1; i <= count; i++)
        {
            Lua.RawGetAt(state, index, i);
            var success = ScriptMarshaller<T>.Default.TryRead(state, Lua.GetTop(state), out var item);
            // Popped before the check, so that both outcomes leave the stack as it was.
            Lua.Pop(state);
            if (!success)
            {
                return false;
            }

            elements.Add(item);
        }

        value = createSequence(elements);
        return true;
    }
}
