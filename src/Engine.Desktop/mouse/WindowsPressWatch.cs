using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed unsafe partial class WindowsPressWatch : IPressWatch
{
    private const int LeftButton = 1;
    private const int RightButton = 2;
    private const int AreButtonsSwapped = 23;
    private const int MessageHook = 3;
    private const nuint Removed = 1;
    private const uint WheelTurned = 0x20A;
    private const uint WheelTilted = 0x20E;
    private const float UnitsPerNotch = 120f;

    private static Vector2 wheel;
    private nint hook;

    /// <summary>
    /// Asks Windows for the button's state. The lowest bit is set if the button was pressed since the last call. Unlike the
    /// window's events, it ignores that players can swap the buttons.
    /// </summary>
    public bool TakePress() =>
        (GetAsyncKeyState(GetSystemMetrics(AreButtonsSwapped) == 0 ? LeftButton : RightButton) & 1) != 0;

    /// <summary>
    /// Adds up the wheel messages that the window library takes from the queue of this thread. The first call installs the
    /// hook for them.
    /// </summary>
    public Vector2 TakeWheel(Vector2 last)
    {
        if (hook == 0)
        {
            hook = SetWindowsHookExW(MessageHook, &ReadMessage, 0, GetCurrentThreadId());
            return last;
        }

        (var result, wheel) = (wheel, default);
        return result;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint ReadMessage(int code, nuint action, Message* message)
    {
        if (code >= 0 && action == Removed)
        {
            var notches = (short)(message->Details >> 16) / UnitsPerNotch;
            wheel += message->Type switch
            {
                WheelTurned => new Vector2(0f, notches),
                WheelTilted => new Vector2(-notches, 0f),
                _ => default,
            };
        }

        return CallNextHookEx(0, code, action, message);
    }

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32.dll")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowsHookExW(
        int kind, delegate* unmanaged[Stdcall]<int, nuint, Message*, nint> callback, nint module, uint thread);

    [LibraryImport("user32.dll")]
    private static partial nint CallNextHookEx(nint hook, int code, nuint action, Message* message);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetCurrentThreadId();

    /// <summary>The beginning of a window message.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Message
    {
        public nint Window;
        public uint Type;
        public nuint Details;
    }
}
