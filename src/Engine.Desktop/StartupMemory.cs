using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>Reserves memory that every start needs, to speed up the startup.</summary>
public static partial class StartupMemory
{
    private const int LargeObjectBytes = 30 << 20;
    private const int SmallObjectBytes = 30 << 20;

    /// <summary>Part of the reserved memory that every startup uses. Only its pages are allocated in advance.</summary>
    private const int PrefaultedBytes = 18 << 20;

    private const int PrefaultStepBytes = 1 << 20;

    /// <summary>Value of MADV_POPULATE_WRITE, which makes the system allocate pages at once.</summary>
    private const int PopulateWriteAdvice = 23;

    /// <summary>
    /// Reserves memory for managed objects. No garbage collection runs until it is used up or a collection is requested.
    /// </summary>
    public static unsafe void ReserveManagedHeap()
    {
        GC.TryStartNoGCRegion(LargeObjectBytes + SmallObjectBytes, LargeObjectBytes);

        // The reserved memory starts at this object: new objects are allocated after it.
        fixed (byte* heapStart = new byte[1])
        {
            Prefault((nint)heapStart, PrefaultedBytes);
        }
    }

    /// <summary>
    /// Makes the system allocate pages in advance on another thread. Otherwise it allocates each page on first access,
    /// which is ten times slower and takes a sixth of the startup time on virtual machines. Stops at the first
    /// address that doesn't belong to the program.
    /// </summary>
    internal static void Prefault(nint start, int length)
    {
        if (OperatingSystem.IsLinux())
        {
            var page = (start + Environment.SystemPageSize) & -Environment.SystemPageSize;
            Task.Run(() =>
            {
                for (var offset = 0; offset < length
                    && Advise(page + offset, PrefaultStepBytes, PopulateWriteAdvice) == 0; offset += PrefaultStepBytes)
                {
                    // Works in steps, because other threads have to wait during each call.
                }
            });
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
