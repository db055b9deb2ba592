using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Speeds up software rendering on Linux without a graphics card. Apply before opening the window. With a graphics card,
/// this only uses some memory until <see cref="MemoryTrimmer"/> releases it.
/// </summary>
internal static partial class SoftwareRendererSettings
{
    private const string ThreadCountVariable = "LP_NUM_THREADS";

    /// <summary>Value of M_TRIM_THRESHOLD: free memory to keep instead of returning it to the system.</summary>
    private const int TrimThreshold = -1;

    /// <summary>Value of M_TOP_PAD: additional memory to request from the system at a time.</summary>
    private const int TopPadding = -2;

    /// <summary>Value of M_MMAP_THRESHOLD: size from which allocations get their own mapping.</summary>
    private const int MmapThreshold = -3;

    private const int MaxTextureBytes = 16 << 20;

    /// <summary>Bytes that the driver needs until the title screen appears. It frees less than this after a frame.</summary>
    private const int StartupMemoryBytes = 42 << 20;

    /// <summary>
    /// Leaves some processors to the game's own threads. By default, the renderer uses one thread per processor.
    /// </summary>
    public static void LimitThreads()
    {
        if (OperatingSystem.IsLinux())
        {
            SetEnvironmentVariable(ThreadCountVariable, $"{Math.Max(Environment.ProcessorCount * 3 / 4, 1)}", overwrites: 0);
        }
    }

    public static void TuneAllocator()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            // The driver frees and allocates the same memory in every frame. Keep it instead of returning it to the system
            // each time.
            _ = SetAllocator(TrimThreshold, 2 * StartupMemoryBytes);
            _ = SetAllocator(MmapThreshold, MaxTextureBytes);
            ReserveMemory();

            // Request larger blocks, because all threads have to wait for each request, and there are thousands during
            // startup.
            _ = SetAllocator(TopPadding, 1 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which doesn't have these settings.
        }
    }

    /// <summary>
    /// Makes the allocator request the startup memory from the system at once, by allocating and freeing a small block. The
    /// allocator keeps the memory for later allocations.
    /// </summary>
    private static unsafe void ReserveMemory()
    {
        _ = SetAllocator(TopPadding, StartupMemoryBytes);
        const int blockSize = 1 << 20;
        var block = NativeMemory.Alloc(blockSize);
        StartupMemory.Prefault((nint)block + blockSize, StartupMemoryBytes);
        NativeMemory.Free(block);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial int SetEnvironmentVariable(string name, string value, int overwrites);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int option, int value);
}
