using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed unsafe partial class WindowsMouseWatcher : IMouseWatcher
{
    private const int LeftButton = 1;
    private const int RightButton = 2;
    private const int SwapButtonMetric = 23;
    private const int GetMessageHook = 3;
    private const nuint MessageRemoved = 1;
    private const uint MouseWheelMessage = 0x20A;
    private const uint HorizontalWheelMessage = 0x20E;
    private const float UnitsPerNotch = 120f;

    private static Vector2 wheel;
    private nint hook;

    /// <summary>
    /// Asks Windows for the button's state. The lowest bit is set if the button was pressed since the last call. Unlike the
    /// window's events, it ignores that players can swap the buttons.
    /// </summary>
    public bool ConsumePress() =>
        (GetAsyncKeyState(GetSystemMetrics(SwapButtonMetric) == 0 ? LeftButton : RightButton) & 1) != 0;

    /// <summary>
    /// Adds up the wheel messages that the window library takes from the queue of this thread. The first call installs the
    /// hook for them.
    /// </summary>
    public Vector2 ConsumeWheel(Vector2 lastEvent)
    {
        if (hook == 0)
        {
            hook = SetWindowsHookExW(GetMessageHook, &ReadMessage, 0, GetCurrentThreadId());
            return lastEvent;
        }

        (var result, wheel) = (wheel, default);
        return result;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint ReadMessage(int code, nuint action, Message* message)
    {
        if (code >= 0 && action == MessageRemoved)
        {
            var notches = (short)(message->Details >> 16) / UnitsPerNotch;
            wheel += message->Type switch
            {
                MouseWheelMessage => new Vector2(0f, notches),
                HorizontalWheelMessage => new Vector2(-notches, 0f),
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
