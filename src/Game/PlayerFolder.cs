using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// The settings that one game uses, and with them the account. Each further game that runs at the same time has others.
/// </summary>
internal sealed class PlayerFolder : IDisposable
{
    private const int MostGuests = 64;

    /// <summary>Milliseconds that a game which was killed may take to let go of its settings.</summary>
    private const int LongestEnd = 2000;

    private readonly FileStream? mark;

    /// <summary>Takes the first that no other game uses.</summary>
    /// <param name="usual">Those of the first game.</param>
    /// <param name="isFirst">No other game runs, so whoever has them is ending.</param>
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

    /// <summary>The mark lasts as long as the game, however that ends.</summary>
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
