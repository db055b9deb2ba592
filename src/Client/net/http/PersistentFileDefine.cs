namespace FleetClient;

/// <summary>The folders that <see cref="PersistentFileManager"/> keeps.</summary>
public static class PersistentFileDefine
{
    public enum FolderPathEnum
    {
        None = 0,

        /// <summary>Recorded battles.</summary>
        ReplayLog = 1,
    }
}
