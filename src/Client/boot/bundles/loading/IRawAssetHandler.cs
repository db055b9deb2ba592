namespace vorpack;

/// <summary>Copies or downloads a raw file to its final location.</summary>
public interface IRawAssetHandler : IDisposable
{
    /// <summary>Offset of the content in the file.</summary>
    ulong offset { get; set; }

    string savePath { get; set; }

    /// <summary>Error message; empty unless it failed.</summary>
    string error { get; set; }

    bool isDone { get; }

    void Init();

    /// <summary>Blocks until done.</summary>
    void LoadImmediate();

    void Update();
}
