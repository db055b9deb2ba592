using FleetEngine;

namespace vorpack;

/// <summary>
/// Copies a raw file from the installed content or downloads it. Moves it to its final path only after its hash was
/// verified.
/// </summary>
public sealed class RawAssetHandler(string url, ManifestBundle bundle) : IRawAssetHandler
{
    private WebRequest? request;
    private Task? downloadTask;

    public ulong offset { get; set; }

    public required string savePath { get; set; }

    public string error { get; set; } = "";

    public bool isDone { get; private set; }

    private string TemporaryPath => $"{savePath}.new";

    public void Init()
    {
        request = WebRequest.DownloadFile(url, TemporaryPath).Send();
        downloadTask = Task.Run(() => WaitForDownload(request));
    }

    public void LoadImmediate()
    {
        downloadTask?.Wait();
        Update();
    }

    public void Update()
    {
        error = request is null ? "_request == null" : error;
        isDone = downloadTask is null or { IsCompleted: true };
    }

    public void Dispose() => request?.Dispose();

    private void WaitForDownload(WebRequest request)
    {
        for (var previousBytes = 0L; !request.WaitUntilDone(Download.ReceiveTimeout); previousBytes = request.BytesReceived)
        {
            if (request.BytesReceived == previousBytes)
            {
                error = Download.NoReplyError;
                request.Abort();
                return;
            }
        }

        try
        {
            error = request.Result == WebResult.Success ? VerifyHash() : request.Error;
            if (error.Length == 0)
            {
                File.Move(TemporaryPath, savePath, overwrite: true);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            error = exception.Message;
        }
    }

    private string VerifyHash()
    {
        var actualHash = Utility.ComputeHash(TemporaryPath);
        if (actualHash == bundle.hash)
        {
            return "";
        }

        File.Delete(TemporaryPath);
        return $"Download hash {actualHash} mismatch to {bundle.hash}";
    }
}
