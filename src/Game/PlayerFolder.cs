using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// The settings that one game uses, and with them the account. Each further game that runs at the same time has others.
/// </summary>
internal sealed class PlayerFolder : IDisposable
{
    private const int MostGuests = 64;

    private readonly FileStream? mark;

    /// <summary>Takes the first that no other game uses.</summary>
    public PlayerFolder(Folders usual)
    {
        Folders = usual;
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
