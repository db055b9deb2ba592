using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// What makes pictures quicker where processors draw them, as they do on Linux without a graphics card. To be chosen before
/// the window opens; with a card it changes nothing.
/// </summary>
internal static partial class EmulatorSettings
{
    private const string FillingThreads = "LP_NUM_THREADS";

    /// <summary>The memory allocator's number for how much free memory it keeps at its end.</summary>
    private const int KeptFree = -1;

    /// <summary>The memory allocator's number for how much it asks the system for at a time, beyond what is needed.</summary>
    private const int AskedMore = -2;

    /// <summary>More than one picture takes.</summary>
    private const int PictureMemory = 16 << 20;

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
            SetAllocator(KeptFree, PictureMemory);

            // All threads wait while the system changes the memory of one, and a start does so thousands of times.
            SetAllocator(AskedMore, 1 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Systems with another C library have another allocator.
        }
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int option, int value);
}
