using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// What makes pictures quicker where processors draw them, as they do on Linux without a graphics card. To be chosen before
/// the window opens; with a card it only takes some memory until <see cref="MemoryTrimmer"/> gives that back.
/// </summary>
internal static partial class EmulatorSettings
{
    private const string FillingThreads = "LP_NUM_THREADS";

    /// <summary>The memory allocator's number for how much free memory it keeps at its end.</summary>
    private const int KeptFree = -1;

    /// <summary>The memory allocator's number for how much it asks the system for at a time, beyond what is needed.</summary>
    private const int AskedMore = -2;

    /// <summary>The memory allocator's number for the size from which each thing gets memory of its own.</summary>
    private const int AloneFrom = -3;

    private const int LargestPicture = 16 << 20;

    /// <summary>What the driver takes until the title is there; more than it frees after a picture.</summary>
    private const int StartMemorySize = 42 << 20;

    public static void Apply()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        // A picture is filled by as many threads as there are processors, which then get in the way of the game's own.
        SetVariable(FillingThreads, $"{Math.Max(Environment.ProcessorCount * 3 / 4, 1)}", overwrites: 0);
        try
        {
            // The driver frees what it needed for a picture, and takes it anew for the next: it would go back to the system
            // each time.
            SetAllocator(KeptFree, 2 * StartMemorySize);
            SetAllocator(AloneFrom, LargestPicture);
            TakeMemory();

            // All threads wait while the system changes the memory of one, and a start does so thousands of times.
            SetAllocator(AskedMore, 1 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Systems with another C library have another allocator.
        }
    }

    /// <summary>The allocator asks the system for all of it, and gives nothing back.</summary>
    private static unsafe void TakeMemory()
    {
        SetAllocator(AskedMore, StartMemorySize);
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
