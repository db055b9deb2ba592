using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Debug information about a running Lua function (lua_Debug).</summary>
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

    /// <summary>Returns the current script position as "file:line", or null if no script is running.</summary>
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

    /// <summary>Returns the script position of a stack frame as "file:line", or null for native functions.</summary>
    public static string? Place(nint state, LuaDebug* at)
    {
        fixed (byte* what = "Sl\0"u8)
        {
            _ = Lua.GetInfo(state, what, at);
        }

        var file = Marshal.PtrToStringUTF8((nint)at->shortSource);
        return at->line > 0 && file != ScriptMachine.OwnFiles ? $"{file}:{at->line}" : null;
    }
}
