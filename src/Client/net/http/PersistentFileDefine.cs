namespace FleetClient;

/// <summary>Folders managed by <see cref="PersistentFileManager"/>.</summary>
public static class PersistentFileDefine
{
    public enum FolderPathEnum
    {
        None = 0,

        /// <summary>Downloaded battle replays.</summary>
        ReplayLog = 1,
    }
}
