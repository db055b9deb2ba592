using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// On a Linux machine without a sound card the sound library writes dozens of lines to the console while it looks for
/// one. They tell nobody anything.
/// </summary>
internal static unsafe class AlsaMessages
{
    public static void Silence()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set))
        {
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
        }
    }

    /// <summary>
    /// Really called with a place, a code and a text to format, which the caller takes back from the stack.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore()
    {
    }
}
