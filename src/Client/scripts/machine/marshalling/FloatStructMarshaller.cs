using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Converts structs that consist only of floats, such as vectors and colours, to and from tables with one key per float.
/// </summary>
/// <param name="keys">Table keys, in the order of the floats.</param>
/// <param name="lastDefault">Default for the last float. Null if it is required.</param>
internal sealed class FloatStructMarshaller<T>(ScriptName[] keys, float? lastDefault = null) : ScriptMarshaller<T> where T
    : unmanaged
{
    public override string ExpectedType => $"table with {string.Join(", ", keys.Select(static key => key.Text))}";

    public override void Push(nint state, T value)
    {
        Lua.NewTable(state, 0, keys.Length);
        var names = ScriptMachine.FromState(state).Names;
        var floats = MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(in value));
        for (var i = 0; i < keys.Length; i++)
        {
            names.Push(state, keys[i]);
            Lua.Push(state, (double)floats[i]);
            Lua.RawSet(state, -3);
        }
    }

    public override bool TryRead(nint state, int index, out T value)
    {
        Unsafe.SkipInit(out value);
        if (Lua.Type(state, index) != LuaType.Table)
        {
            return false;
        }

        var names = ScriptMachine.FromState(state).Names;
        var floats = MemoryMarshal.Cast<T, float>(new Span<T>(ref value));
        for (var i = 0; i < keys.Length; i++)
        {
            names.Push(state, keys[i]);
            var type = Lua.RawGet(state, index);
            var success = ScriptMarshaller<float>.Default.TryRead(state, Lua.GetTop(state), out floats[i]);
            Lua.Pop(state);
            if (!success)
            {
                if (lastDefault is not { } defaultValue || type != LuaType.Nil || i < keys.Length - 1)
                {
                    return false;
                }

                floats[i] = defaultValue;
            }
        }

        return true;
    }
}
