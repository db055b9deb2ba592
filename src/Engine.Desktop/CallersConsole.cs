using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// On Windows a program with a window of its own has no console, not even the one that it was called from. This takes
/// that one, so that what is printed can be read there.
/// </summary>
public static partial class CallersConsole
{
    private const int Caller = -1;
    private const int FileOnDisk = 1;
    private const int Pipe = 3;
    private const int Text = -11;
    private const int Errors = -12;
    private const int ErrorBox = 0x10;

    /// <summary>To be called before anything is printed. What was sent into a file or a pipe stays so.</summary>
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

    /// <summary>Shows a box with an error that ends the program, if it was printed where nobody reads it.</summary>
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
