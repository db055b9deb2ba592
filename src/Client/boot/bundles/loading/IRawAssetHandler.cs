namespace vorpack;

/// <summary>A way to bring a raw file to its place.</summary>
public interface IRawAssetHandler : IDisposable
{
    /// <summary>Where in the file the content begins.</summary>
    ulong offset { get; set; }

    string savePath { get; set; }

    /// <summary>Empty unless it failed.</summary>
    string error { get; set; }

    bool isDone { get; }

    void Init();

    /// <summary>Waits until it is done.</summary>
    void LoadImmediate();

    void Update();
}
