using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed partial class WindowsPressWatch : IPressWatch
{
    private const int LeftButton = 1;

    /// <summary>The lowest bit is set when the button went down since the last call.</summary>
    public bool TakePress() => (GetAsyncKeyState(LeftButton) & 1) != 0;

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);
}
