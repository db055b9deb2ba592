using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Debug information about a running Lua function (lua_Debug).</summary>
[StructLayout(LayoutKind.Sequential)]
internal unsafe struct LuaDebug
{
    private readonly int hookEvent;
    private readonly nint name, nameKind, kind, source, sourceLength;
    private readonly int line, firstLine, lastLine;
    private readonly byte upvalueCount, parameterCount, isVariadic, isTailCall;
    private readonly ushort firstTransferred, transferredCount;
    private fixed byte shortSource[60];
    private readonly nint callInfo;

    /// <summary>Returns the current script position as "file:line", or null if no script is running.</summary>
    public static string? GetPosition(nint state)
    {
        LuaDebug frame;
        for (var level = 0; Lua.GetStack(state, level, &frame) != 0; level++)
        {
            if (GetPosition(state, &frame) is { } position)
            {
                return position;
            }
        }

        return null;
    }

    /// <summary>Returns the script position of a stack frame as "file:line", or null for native functions.</summary>
    public static string? GetPosition(nint state, LuaDebug* frame)
    {
        fixed (byte* options = "Sl\0"u8)
        {
            _ = Lua.GetInfo(state, options, frame);
        }

        var file = Marshal.PtrToStringUTF8((nint)frame->shortSource);
        return frame->line > 0 && file != ScriptMachine.BuiltInChunkName ? $"{file}:{frame->line}" : null;
    }
}
