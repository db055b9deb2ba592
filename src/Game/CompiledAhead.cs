using System.Runtime;

namespace FleetClient.Game;

/// <summary>
/// Remembers what a start had to compile, so that the next one has it compiled on another thread before it is needed.
/// </summary>
internal static class CompiledAhead
{
    private const string Name = "compiled";

    /// <summary>To be called once the window is open, which it would hold up.</summary>
    /// <param name="folder">Where it is kept. Nothing is lost when that is deleted.</param>
    public static void Begin(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(Name);

        try
        {
            // By now it has been read. A damaged one can end the program, which must not happen twice.
            File.Delete(Path.Combine(folder, Name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Somebody else reads it, such as a virus scanner. That is no reason not to play.
        }
    }

    /// <summary>The start is over.</summary>
    public static void End() => ProfileOptimization.StartProfile(null!);
}
