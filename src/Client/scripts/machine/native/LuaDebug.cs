using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Where a script is at a moment, as Lua tells it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal unsafe struct LuaDebug
{
    private readonly int hookEvent;
    private readonly nint name, nameKind, kind, source, sourceLength;
    private readonly int line, firstLine, lastLine;
    private readonly byte values, parameters, takesMore, isTailCall;
    private readonly ushort firstMoved, moved;
    private fixed byte shortSource[60];
    private readonly nint privateCall;

    /// <summary>The line of a script that a state is at.</summary>
    public static string? Place(nint state)
    {
        LuaDebug at;
        for (var level = 0; Lua.GetStack(state, level, &at) != 0; level++)
        {
            if (Place(state, &at) is { } place)
            {
                return place;
            }
        }

        return null;
    }

    /// <summary>A place as "file:line"; none for what is no script.</summary>
    public static string? Place(nint state, LuaDebug* at)
    {
        fixed (byte* what = "Sl\0"u8)
        {
            Lua.GetInfo(state, what, at);
        }

        var file = Marshal.PtrToStringUTF8((nint)at->shortSource);
        return at->line > 0 && file != ScriptMachine.OwnFiles ? $"{file}:{at->line}" : null;
    }
}
