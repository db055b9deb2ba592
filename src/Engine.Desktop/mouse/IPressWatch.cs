using System.Numerics;

namespace FleetEngine.Desktop;

/// <summary>Reports mouse input that the window library misses between two polls.</summary>
internal interface IPressWatch
{
    /// <summary>
    /// True if the mouse button was pressed since the last call. The window library only reports the state at the time of a
    /// poll, so it misses quick clicks during a long frame.
    /// </summary>
    bool TakePress();

    /// <summary>
    /// Returns how far the mouse wheel was turned since the last call, in notches. The window library only reports the last
    /// event before a poll, so it misses most of a quick swipe on a touchpad.
    /// </summary>
    /// <param name="last">The last event. Returned if the system can't report the others.</param>
    Vector2 TakeWheel(Vector2 last) => last;

    static IPressWatch Open() =>
        OperatingSystem.IsWindows() ? new WindowsPressWatch()
        : OperatingSystem.IsMacOS() ? new MacPressWatch()
        : X11PressWatch.TryOpen() ?? (IPressWatch)new NoPressWatch();
}
