using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Connects to the console from which the program was started. Windows doesn't do that for programs with a window, so their
/// output would be lost.
/// </summary>
public static partial class ParentConsole
{
    private const int ParentProcess = -1;
    private const int DiskFileType = 1;
    private const int PipeFileType = 3;
    private const int Text = -11;
    private const int StandardError = -12;
    private const int ErrorIconStyle = 0x10;

    /// <summary>Call before writing any output. Output that is redirected to a file or pipe isn't changed.</summary>
    public static void Attach()
    {
        if (!OperatingSystem.IsWindows())
        {
            return;
        }

        var redirectedStreams = new[] { Text, StandardError }.Select(static output => (output, Handle: GetStdHandle(output)))
            .Where(static stream => GetFileType(stream.Handle) is DiskFileType or PipeFileType).ToList();
        AttachConsole(ParentProcess);
        redirectedStreams.ForEach(static stream => SetStdHandle(stream.output, stream.Handle));
    }

    /// <summary>Shows a fatal error in a message box if there is no console to read it.</summary>
    public static void ShowFatalError(string error)
    {
        if (OperatingSystem.IsWindows() && GetFileType(GetStdHandle(StandardError)) == 0)
        {
            _ = MessageBox(0, error, null, ErrorIconStyle);
        }
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int processId);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int output);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetStdHandle(int output, nint handle);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint handle);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string? title, int style);
}
