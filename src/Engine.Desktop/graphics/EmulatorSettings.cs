using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Speeds up software rendering on Linux without a graphics card. Apply before opening the window. With a graphics card,
/// this only uses some memory until <see cref="MemoryTrimmer"/> releases it.
/// </summary>
internal static partial class EmulatorSettings
{
    private const string FillingThreads = "LP_NUM_THREADS";

    /// <summary>Value of M_TRIM_THRESHOLD: free memory to keep instead of returning it to the system.</summary>
    private const int KeptFree = -1;

    /// <summary>Value of M_TOP_PAD: additional memory to request from the system at a time.</summary>
    private const int AskedMore = -2;

    /// <summary>Value of M_MMAP_THRESHOLD: size from which allocations get their own mapping.</summary>
    private const int AloneFrom = -3;

    private const int LargestPicture = 16 << 20;

    /// <summary>Bytes that the driver needs until the title screen appears. It frees less than this after a frame.</summary>
    private const int StartMemorySize = 42 << 20;

    public static void Apply()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        // By default, the renderer uses one thread per processor, which slows down the game's own threads.
        SetVariable(FillingThreads, $"{Math.Max(Environment.ProcessorCount * 3 / 4, 1)}", overwrites: 0);
        try
        {
            // The driver frees and allocates the same memory in every frame. Keep it instead of returning it to the system
            // each time.
            _ = SetAllocator(KeptFree, 2 * StartMemorySize);
            _ = SetAllocator(AloneFrom, LargestPicture);
            TakeMemory();

            // Request larger blocks, because all threads have to wait for each request, and there are thousands during
            // startup.
            _ = SetAllocator(AskedMore, 1 << 20);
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
    private static unsafe void TakeMemory()
    {
        _ = SetAllocator(AskedMore, StartMemorySize);
        const int first = 1 << 20;
        var start = NativeMemory.Alloc(first);
        StartMemory.MakeReady((nint)start + first, StartMemorySize);
        NativeMemory.Free(start);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int option, int value);
}
