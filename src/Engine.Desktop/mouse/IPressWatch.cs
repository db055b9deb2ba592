namespace FleetEngine.Desktop;

/// <summary>
/// Knows whether the mouse was pressed since it was last asked. The window library only tells whether it is pressed at
/// the moment of a poll, so a quick tap within a slow frame would be lost.
/// </summary>
internal interface IPressWatch
{
    bool TakePress();

    static IPressWatch Open() =>
        OperatingSystem.IsWindows() ? new WindowsPressWatch()
        : OperatingSystem.IsMacOS() ? new MacPressWatch()
        : X11PressWatch.TryOpen() ?? (IPressWatch)new NoPressWatch();
}
