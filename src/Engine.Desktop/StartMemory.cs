using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>Reserves memory that every start needs, to speed up the startup.</summary>
public static partial class StartMemory
{
    private const int LargeObjects = 30 << 20;
    private const int OtherObjects = 30 << 20;

    /// <summary>Part of the reserved memory that every startup uses. Only its pages are allocated in advance.</summary>
    private const int SureObjects = 18 << 20;

    private const int Step = 1 << 20;

    /// <summary>Value of MADV_POPULATE_WRITE, which makes the system allocate pages at once.</summary>
    private const int ReadyToWrite = 23;

    /// <summary>
    /// Reserves memory for managed objects. No garbage collection runs until it is used up or a collection is requested.
    /// </summary>
    public static unsafe void TakeForObjects()
    {
        GC.TryStartNoGCRegion(LargeObjects + OtherObjects, LargeObjects);

        // The reserved memory starts at this object: new objects are allocated after it.
        fixed (byte* first = new byte[1])
        {
            MakeReady((nint)first, SureObjects);
        }
    }

    /// <summary>
    /// Makes the system allocate pages in advance on another thread. Otherwise it allocates each page on first access,
    /// which is ten times slower and takes a sixth of the startup time on virtual machines. Stops at the first
    /// address that doesn't belong to the program.
    /// </summary>
    internal static void MakeReady(nint start, int length)
    {
        if (OperatingSystem.IsLinux())
        {
            var page = (start + Environment.SystemPageSize) & -Environment.SystemPageSize;
            Task.Run(() =>
            {
                for (var done = 0; done < length && Advise(page + done, Step, ReadyToWrite) == 0; done += Step)
                {
                    // Works in steps, because other threads have to wait during each call.
                }
            });
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
