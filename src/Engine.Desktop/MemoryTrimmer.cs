using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>Returns unused memory to the system, such as free heap space and the shader compiler.</summary>
public static unsafe class MemoryTrimmer
{
    /// <summary>
    /// Releases the memory. Takes one or two frames, and slows down the compilation of the next shader. Call on the
    /// main thread with an open window.
    /// </summary>
    public static void ReleaseMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        if (NativeLibrary.TryGetExport(Gl.Load(), "glReleaseShaderCompiler", out var releaseShaderCompiler))
        {
            ((delegate* unmanaged<void>)releaseShaderCompiler)();
        }

        // Not available in all C libraries for Linux. Call it last, to include the memory that was just freed.
        if (NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out var trimHeap))
        {
            ((delegate* unmanaged<nuint, int>)trimHeap)(0);
        }
    }
}
