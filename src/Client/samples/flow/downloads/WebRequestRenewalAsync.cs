using System.Globalization;
using FleetEngine;

namespace Orv;

/// <summary>
/// Downloads a file in several parallel parts and resumes interrupted downloads. The preferences store the file's length and
/// date under its URL, to detect changes on the server. Await <see cref="DownloadAsync"/>, then dispose this object.
/// </summary>
public sealed partial class WebRequestRenewalAsync : Entity, IAwake, IUpdate, IDestroy
{
    private readonly List<DownloadPart> activeParts = [];
    private WebRequest? headRequest;
    private OrvTask? tcs;
    private FileStream? fileStream;
    private string lastModified = "";
    private int packageLength;
    private int maxRequests;

    /// <summary>Total length of the file.</summary>
    private long totalBytes;

    /// <summary>Number of bytes written to the file.</summary>
    private long writtenBytes;

    /// <summary>Index of the last requested byte.</summary>
    private long lastRequestedByte;

    public string Url { get; private set; } = "";

    /// <summary>Set to true to cancel the download.</summary>
    public bool isCancel { get; set; }

    /// <summary>Bytes received by the running requests.</summary>
    public long ByteDownloaded => activeParts.Sum(static part => part.Request.BytesReceived);

    /// <summary>Downloaded fraction of the file, from 0 to 1.</summary>
    public float Progress => totalBytes == 0 ? 0f : (writtenBytes + ByteDownloaded) / (float)totalBytes;

    /// <summary>Completes when the whole file was written. Logs the error and throws if the download fails.</summary>
    /// <param name="filePath">Destination file.</param>
    /// <param name="packageLength">Bytes per request.</param>
    /// <param name="maxCount">Maximum number of simultaneous requests.</param>
    public async OrvTask DownloadAsync(
        string url, string filePath, int packageLength = 1_000_000, int maxCount = 20)
    {
        Url = DownloadTasks.Escape(url);
        try
        {
            ArgumentOutOfRangeException.ThrowIfLessThan(packageLength, 1);
            ArgumentOutOfRangeException.ThrowIfLessThan(maxCount, 1);
            (this.packageLength, this.maxRequests) = (packageLength, maxCount);
            await RequestFileLength();
            fileStream = new FileStream(filePath, FileMode.OpenOrCreate, FileAccess.Write);
            CheckSameFile(fileStream);
            if (writtenBytes < totalBytes)
            {
                fileStream.Position = writtenBytes;
                lastRequestedByte = writtenBytes - 1;
                var task = tcs = OrvTask.Create(true);
                DownloadPackages();
                await task;
            }

            CloseFile();
        }
        catch (Exception exception)
        {
            Log.Error($"下载:{Url} Exception:{exception}");
            throw;
        }
    }

    internal void Destroy()
    {
        headRequest?.Dispose();
        activeParts.ForEach(static part => part.Request.Dispose());
        activeParts.Clear();
        CloseFile();
        (headRequest, isCancel) = (null, false);
        DownloadTasks.Complete(ref tcs, "request error: the download was disposed");
    }

    private async OrvTask RequestFileLength()
    {
        var task = tcs = OrvTask.Create(true);
        headRequest = WebRequest.Head(Url).Send();
        await task;
        totalBytes = long.Parse(headRequest.GetReplyHeader("Content-Length")!, CultureInfo.InvariantCulture);
        lastModified = headRequest.GetReplyHeader("Last-Modified") ?? "";
        headRequest.Dispose();
        headRequest = null;
    }

    /// <summary>
    /// Resumes after the existing bytes if they belong to the same version of the file, otherwise starts again.
    /// </summary>
    private void CheckSameFile(FileStream file)
    {
        var preferences = EngineHost.Current.Preferences;
        var marker = $"{totalBytes}|{lastModified}";
        writtenBytes = file.Length;
        if (preferences.GetString(Url) == marker && writtenBytes <= totalBytes)
        {
            return;
        }

        // Empty the file before the marker is saved, which declares its content valid.
        file.SetLength(0);
        writtenBytes = 0;
        preferences.SetString(Url, marker);
        preferences.Save();
    }

    private void CloseFile()
    {
        fileStream?.Dispose();
        fileStream = null;
    }
}

public sealed class WebRequestRenewalUpdateSystem : UpdateSystem<WebRequestRenewalAsync>
{
    protected override void Update(WebRequestRenewalAsync self) => self.Update();
}

public sealed class WebRequestRenewalDestroySystem : DestroySystem<WebRequestRenewalAsync>
{
    protected override void Destroy(WebRequestRenewalAsync self) => self.Destroy();
}
