/*
 * Detects clicks on macOS from changes in the system's count of left button presses, so a press
 * already released still counts.
 */
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed partial class MacPressWatch : IPressWatch
{
    private const int Session = 0;
    private const uint LeftMouseDown = 1;

    /// <summary>
    /// Read at creation, so that older presses are ignored.
    /// </summary>
    private uint count = CGEventSourceCounterForEventType(Session, LeftMouseDown);

    public bool TakePress()
    {
        var last = count;
        count = CGEventSourceCounterForEventType(Session, LeftMouseDown);
        return count != last;
    }

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int state, uint kind);
}
