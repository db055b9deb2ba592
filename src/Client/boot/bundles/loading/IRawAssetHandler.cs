namespace vorpack;

/// <summary>Copies or downloads a raw file to its final location.</summary>
public interface IRawAssetHandler : IDisposable
{
    /// <summary>Offset in bytes at which the content begins in the file.</summary>
    ulong offset { get; set; }

    string savePath { get; set; }

    /// <summary>Error message; empty unless the copy or download failed.</summary>
    string error { get; set; }

    bool isDone { get; }

    void Init();

    /// <summary>Blocks until the file is copied or downloaded.</summary>
    void LoadImmediate();

    void Update();
}
