namespace FleetEngine.Desktop;

/// <summary>
/// Detects whether the mouse button was pressed since the last call. The window library only reports the state at the time
/// of a poll, so it misses quick clicks during a long frame.
/// </summary>
internal interface IPressWatch
{
    bool TakePress();

    static IPressWatch Open() =>
        OperatingSystem.IsWindows() ? new WindowsPressWatch()
        : OperatingSystem.IsMacOS() ? new MacPressWatch()
        : X11PressWatch.TryOpen() ?? (IPressWatch)new NoPressWatch();
}
