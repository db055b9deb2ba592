using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Settings folder of one running game, including its account. Each further game that runs at the same time gets its own
/// folder.
/// </summary>
internal sealed class PlayerFolder : IDisposable
{
    private const int MaxGuests = 64;

    /// <summary>Milliseconds to wait for a killed game to release its folder.</summary>
    private const int MaxReleaseTime = 2000;

    private readonly FileStream? lockFile;

    /// <summary>Locks the first free folder.</summary>
    /// <param name="defaultFolders">Folders of the first game.</param>
    /// <param name="isFirst">
    /// True if no other game is running. A lock then belongs to a game that is closing, so wait for it.
    /// </param>
    public PlayerFolder(Folders defaultFolders, bool isFirst = false)
    {
        Folders = defaultFolders;
        var startTime = Environment.TickCount64;
        while ((lockFile = TryLock(Folders)) is null && isFirst && Environment.TickCount64 - startTime < MaxReleaseTime)
        {
            Thread.Sleep(10);
        }

        for (var guestNumber = 1; lockFile is null && guestNumber <= MaxGuests; guestNumber++)
        {
            lockFile = TryLock(Folders);
            if (lockFile is null)
            {
                var folderName = guestNumber == 1 ? "guest" : $"guest{guestNumber}";
                Folders =
                    Folders.CreateSubfolders(
                        Path.Combine(defaultFolders.Persistent, folderName)) with { Package = defaultFolders.Package };
            }
        }
    }

    public Folders Folders { get; }

    public void Dispose() => lockFile?.Dispose();

    /// <summary>
    /// Locks a folder with an open file, which the system releases even after a crash. Null if it is already locked.
    /// </summary>
    private static FileStream? TryLock(Folders folders)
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
