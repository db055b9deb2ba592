using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

internal sealed partial class WindowsPressWatch : IPressWatch
{
    private const int LeftButton = 1;

    /// <summary>
    /// Asks Windows for the button's state. The lowest bit is set if the button was pressed since the last call.
    /// </summary>
    public bool TakePress() => (GetAsyncKeyState(LeftButton) & 1) != 0;

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);
}
