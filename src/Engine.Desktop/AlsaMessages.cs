using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Suppresses messages of ALSA, the Linux sound library. Without a sound card, it writes dozens of useless lines to the
/// console.
/// </summary>
internal static unsafe class AlsaMessages
{
    public static void Silence()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setErrorHandler))
        {
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setErrorHandler)(&IgnoreMessage);
        }
    }

    /// <summary>
    /// ALSA calls this with more arguments. They can be ignored, because the caller removes them from the stack.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreMessage()
    {
    }
}
