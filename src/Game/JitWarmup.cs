using System.Runtime;

namespace FleetClient.Game;

/// <summary>
/// Remembers what a start had to compile, so that the next one has it compiled on another thread before it is needed.
/// </summary>
internal static class JitWarmup
{
    private const string Name = "compiled";

    private static (string Path, byte[] Bytes)? known;

    /// <summary>To be called once the window is open, which it would hold up.</summary>
    /// <param name="folder">Where it is kept. Nothing is lost when that is deleted.</param>
    public static void Begin(string folder)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            known = File.Exists(path) ? (path, File.ReadAllBytes(path)) : null;
            ProfileOptimization.SetProfileRoot(folder);
            ProfileOptimization.StartProfile(Name);

            // By now it has been read. A damaged one can end the program, which must not happen twice.
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Somebody else reads it, such as a virus scanner. That is no reason not to play.
        }
    }

    /// <summary>Nothing was wrong with it: whoever leaves before the start is over has it the next time, too.</summary>
    public static void Keep()
    {
        if (known is var (path, bytes))
        {
            known = null;
            Task.Run(() => PersistentFileManager.TryWriteFile(path, bytes));
        }
    }

    /// <summary>The start is over: what it had to compile takes the place of what was known.</summary>
    public static void End() => ProfileOptimization.StartProfile(null!);
}
