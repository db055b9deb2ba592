using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Connects to the console from which the program was started. Windows doesn't do that for programs with a window, so their
/// output would be lost.
/// </summary>
public static partial class CallersConsole
{
    private const int Caller = -1;
    private const int FileOnDisk = 1;
    private const int Pipe = 3;
    private const int Text = -11;
    private const int Errors = -12;
    private const int ErrorBox = 0x10;

    /// <summary>Call before writing any output. Output that is redirected to a file or pipe isn't changed.</summary>
    public static void Attach()
    {
        if (!OperatingSystem.IsWindows())
        {
            return;
        }

        var sentElsewhere = new[] { Text, Errors }.Select(static output => (output, Handle: GetStdHandle(output)))
            .Where(static one => GetFileType(one.Handle) is FileOnDisk or Pipe).ToList();
        AttachConsole(Caller);
        sentElsewhere.ForEach(static one => SetStdHandle(one.output, one.Handle));
    }

    /// <summary>Shows a fatal error in a message box if there is no console to read it.</summary>
    public static void ShowUnread(string error)
    {
        if (OperatingSystem.IsWindows() && GetFileType(GetStdHandle(Errors)) == 0)
        {
            _ = MessageBox(0, error, null, ErrorBox);
        }
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int output);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetStdHandle(int output, nint handle);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint handle);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string? title, int kind);
}
