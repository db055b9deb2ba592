using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Settings folder of one running game, including its account. Each further game that runs at the same time gets its own
/// folder.
/// </summary>
internal sealed class PlayerFolder : IDisposable
{
    private const int MostGuests = 64;

    /// <summary>Milliseconds to wait for a killed game to release its folder.</summary>
    private const int LongestEnd = 2000;

    private readonly FileStream? mark;

    /// <summary>Locks the first free folder.</summary>
    /// <param name="usual">Folders of the first game.</param>
    /// <param name="isFirst">
    /// True if no other game is running. A lock then belongs to a game that is closing, so wait for it.
    /// </param>
    public PlayerFolder(Folders usual, bool isFirst = false)
    {
        Folders = usual;
        var start = Environment.TickCount64;
        while ((mark = Take(Folders)) is null && isFirst && Environment.TickCount64 - start < LongestEnd)
        {
            Thread.Sleep(10);
        }

        for (var guest = 1; mark is null && guest <= MostGuests; guest++)
        {
            mark = Take(Folders);
            if (mark is null)
            {
                var name = guest == 1 ? "guest" : $"guest{guest}";
                Folders = Folders.Below(Path.Combine(usual.Persistent, name)) with { Package = usual.Package };
            }
        }
    }

    public Folders Folders { get; }

    public void Dispose() => mark?.Dispose();

    /// <summary>
    /// Locks a folder with an open file, which the system releases even after a crash. Null if it is already locked.
    /// </summary>
    private static FileStream? Take(Folders folders)
    {
        try
        {
            return new FileStream(
                Path.Combine(folders.Persistent, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
