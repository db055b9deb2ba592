using FleetEngine;

namespace vorpack;

/// <summary>
/// Copies a raw file from the installed content or downloads it. Moves it to its final path only after its hash was
/// verified.
/// </summary>
public sealed class RawAssetHandler(string url, ManifestBundle record) : IRawAssetHandler
{
    private WebRequest? request;
    private Task? work;

    public ulong offset { get; set; }

    public required string savePath { get; set; }

    public string error { get; set; } = "";

    public bool isDone { get; private set; }

    private string Unchecked => $"{savePath}.new";

    public void Init()
    {
        request = WebRequest.DownloadFile(url, Unchecked).Send();
        work = Task.Run(() => Receive(request));
    }

    public void LoadImmediate()
    {
        work?.Wait();
        Update();
    }

    public void Update()
    {
        error = request is null ? "_request == null" : error;
        isDone = work is null or { IsCompleted: true };
    }

    public void Dispose() => request?.Dispose();

    private void Receive(WebRequest request)
    {
        for (var before = 0L; !request.WaitUntilDone(Download.Patience); before = request.BytesReceived)
        {
            if (request.BytesReceived == before)
            {
                error = Download.NoAnswer;
                request.Abort();
                return;
            }
        }

        try
        {
            error = request.Result == WebResult.Success ? FindFault() : request.Error;
            if (error.Length == 0)
            {
                File.Move(Unchecked, savePath, overwrite: true);
            }
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            error = problem.Message;
        }
    }

    private string FindFault()
    {
        var hash = Utility.ComputeHash(Unchecked);
        if (hash == record.hash)
        {
            return "";
        }

        File.Delete(Unchecked);
        return $"Download hash {hash} mismatch to {record.hash}";
    }
}
