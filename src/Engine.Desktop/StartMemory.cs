using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>What a start is sure to need, taken in one piece before it is needed.</summary>
public static partial class StartMemory
{
    private const int LargeObjects = 30 << 20;
    private const int OtherObjects = 30 << 20;

    /// <summary>So much of that every start needs.</summary>
    private const int SureObjects = 18 << 20;

    private const int Step = 1 << 20;

    /// <summary>The system's number for making memory ready to be written.</summary>
    private const int ReadyToWrite = 23;

    /// <summary>Objects are collected only when there are more of them than this, or when somebody asks for it.</summary>
    public static unsafe void TakeForObjects()
    {
        GC.TryStartNoGCRegion(LargeObjects + OtherObjects, LargeObjects);

        // The next objects come behind this one.
        fixed (byte* first = new byte[1])
        {
            MakeReady((nint)first, SureObjects);
        }
    }

    /// <summary>
    /// Has the system make memory ready on another thread. It does so anyway, but page by page as they are touched, which
    /// takes ten times as long, and on virtual machines a sixth of the start. Stops where the program's memory ends.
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
                    // Others wait for the system meanwhile, so it goes in steps.
                }
            });
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
