using System.Numerics;

namespace FleetEngine.Desktop;

/// <summary>Reports mouse input that the window library misses between two polls.</summary>
internal interface IMouseWatcher
{
    /// <summary>
    /// True if the mouse button was pressed since the last call. The window library only reports the state at the time of a
    /// poll, so it misses quick clicks during a long frame.
    /// </summary>
    bool ConsumePress();

    /// <summary>
    /// Returns how far the mouse wheel was turned since the last call, in notches. The window library only reports the last
    /// event before a poll, so it misses most of a quick swipe on a touchpad.
    /// </summary>
    /// <param name="lastEvent">The last event. Returned if the system can't report the others.</param>
    Vector2 ConsumeWheel(Vector2 lastEvent) => lastEvent;

    static IMouseWatcher Create() =>
        OperatingSystem.IsWindows() ? new WindowsMouseWatcher()
        : OperatingSystem.IsMacOS() ? new MacMouseWatcher()
        : X11MouseWatcher.TryOpen() ?? (IMouseWatcher)new NullMouseWatcher();
}
