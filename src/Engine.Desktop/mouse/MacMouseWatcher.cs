/*
 * Detects clicks on macOS by comparing the system's running count of left button presses with the
 * count at the previous call.
 */
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed partial class MacMouseWatcher : IMouseWatcher
{
    private const int SessionState = 0;
    private const uint LeftMouseDown = 1;

    /// <summary>
    /// Starts with the current count, so that earlier presses aren't reported.
    /// </summary>
    private uint pressCount = CGEventSourceCounterForEventType(SessionState, LeftMouseDown);

    public bool ConsumePress()
    {
        var lastCount = pressCount;
        pressCount = CGEventSourceCounterForEventType(SessionState, LeftMouseDown);
        return pressCount != lastCount;
    }

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int state, uint kind);
}
