using System.Runtime;

namespace FleetClient.Game;

/// <summary>
/// Speeds up the startup: saves which methods were compiled by the JIT, and compiles them in the background at the next
/// start.
/// </summary>
internal static class JitWarmup
{
    private const string Name = "compiled";

    private static (string Path, byte[] Bytes)? previousProfile;

    /// <summary>Starts the background compilation. Call after the window was opened, as it would delay that.</summary>
    /// <param name="folder">Folder for the profile. It can be deleted safely.</param>
    public static void Begin(string folder)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            previousProfile = File.Exists(path) ? (path, File.ReadAllBytes(path)) : null;
            ProfileOptimization.SetProfileRoot(folder);
            ProfileOptimization.StartProfile(Name);

            // Delete the profile after reading: a corrupt one can crash the program, which must not happen at every start.
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Ignored: another program, such as a virus scanner, has locked the file.
        }
    }

    /// <summary>
    /// Restores the profile file that <see cref="Begin"/> has deleted. It is valid, because the program has started with
    /// it. Needed if the player quits before a new one is complete.
    /// </summary>
    public static void RestoreProfile()
    {
        if (previousProfile is var (path, bytes))
        {
            previousProfile = null;
            Task.Run(() => PersistentFileManager.TryWriteFile(path, bytes));
        }
    }

    /// <summary>Ends the recording after startup and saves the new profile.</summary>
    public static void End() => ProfileOptimization.StartProfile(null!);
}
