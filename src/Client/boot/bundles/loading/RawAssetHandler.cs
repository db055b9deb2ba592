using FleetEngine;

namespace vorpack;

/// <summary>
/// Copies a raw file from the package or the content server, and deletes what does not match its record.
/// </summary>
public sealed class RawAssetHandler(string url, ManifestBundle record) : IRawAssetHandler
{
    private WebRequest? _request;
    private Task? check;

    public ulong offset { get; set; }

    public required string savePath { get; set; }

    public string error { get; set; } = "";

    public bool isDone => check is { IsCompleted: true };

    public void Init() => _request = WebRequest.GetFile(url, savePath).Send();

    public void LoadImmediate()
    {
        _request?.WaitUntilDone();
        Update();
        check!.Wait();
    }

    public void Update()
    {
        if (_request is null or { IsDone: true })
        {
            check ??= Task.Run(Check);
        }
    }

    public void Dispose() => _request?.Dispose();

    private void Check()
    {
        if (_request is not { Result: WebResult.Success })
        {
            error = _request?.Error ?? "_request == null";
        }
        else if (Utility.ComputeHash(savePath) is var hash && hash != record.hash)
        {
            File.Delete(savePath);
            error = $"Download hash {hash} mismatch to {record.hash}";
        }
    }
}
