using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>What a program holds on to in case it is needed again: room for objects, the compiler of shaders.</summary>
public static unsafe class MemoryTrimmer
{
    /// <summary>
    /// Gives it back to the system. That takes one or two frames, and the next shader takes longer by as much. Main
    /// thread, with an open window.
    /// </summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        if (NativeLibrary.TryGetExport(Gl.Load(), "glReleaseShaderCompiler", out var release))
        {
            ((delegate* unmanaged<void>)release)();
        }

        // Not all of Linux's C libraries have it. It comes last, for what has just been freed.
        if (NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim))
        {
            ((delegate* unmanaged<nuint, int>)trim)(0);
        }
    }
}
