using System.Globalization;
using FleetEngine;

namespace Orv;

/// <summary>
/// Downloads one address into a file, many parts at once, and goes on where an earlier download of the same file was
/// broken off: the preferences remember under the address how long the file is and from when. Its owner awaits
/// <see cref="DownloadAsync"/> and disposes it.
/// </summary>
public sealed partial class WebRequestRenewalAsync : Entity, IAwake, IUpdate, IDestroy
{
    private readonly List<DownloadPart> dataRequests = [];
    private WebRequest? headRequest;
    private OrvTask? tcs;
    private FileStream? fileStream;
    private string lastModified = "";
    private int packageLength;
    private int maxCount;

    /// <summary>The file's length at the server.</summary>
    private long totalBytes;

    /// <summary>How much of it stands in the file.</summary>
    private long byteWrites;

    /// <summary>The last byte that was asked for.</summary>
    private long downloadIndex;

    public string Url { get; private set; } = "";

    /// <summary>Set to give the download up.</summary>
    public bool isCancel { get; set; }

    /// <summary>What the parts under way have brought.</summary>
    public long ByteDownloaded => dataRequests.Sum(static part => part.Request.BytesReceived);

    /// <summary>0 to 1.</summary>
    public float Progress => totalBytes == 0 ? 0f : (byteWrites + ByteDownloaded) / (float)totalBytes;

    /// <summary>Completes when the file is whole, and fails with what went wrong, which is in the log by then.</summary>
    /// <param name="url">Where it comes from.</param>
    /// <param name="filePath">Where it goes.</param>
    /// <param name="packageLength">The bytes of a part.</param>
    /// <param name="maxCount">The most parts at once.</param>
    public async OrvTask DownloadAsync(
        string url, string filePath, int packageLength = 1_000_000, int maxCount = 20)
    {
        Url = DownloadWait.Escape(url);
        try
        {
            ArgumentOutOfRangeException.ThrowIfLessThan(packageLength, 1);
            ArgumentOutOfRangeException.ThrowIfLessThan(maxCount, 1);
            (this.packageLength, this.maxCount) = (packageLength, maxCount);
            await AskForLength();
            fileStream = new FileStream(filePath, FileMode.OpenOrCreate, FileAccess.Write);
            CheckSameFile(fileStream);
            if (byteWrites < totalBytes)
            {
                fileStream.Position = byteWrites;
                downloadIndex = byteWrites - 1;
                var wait = tcs = OrvTask.Create(true);
                DownloadPackages();
                await wait;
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
        dataRequests.ForEach(static part => part.Request.Dispose());
        dataRequests.Clear();
        CloseFile();
        (headRequest, isCancel) = (null, false);
        DownloadWait.End(ref tcs, "request error: the download was disposed");
    }

    private async OrvTask AskForLength()
    {
        var wait = tcs = OrvTask.Create(true);
        headRequest = WebRequest.Head(Url).Send();
        await wait;
        totalBytes = long.Parse(headRequest.GetReplyHeader("Content-Length")!, CultureInfo.InvariantCulture);
        lastModified = headRequest.GetReplyHeader("Last-Modified") ?? "";
        headRequest.Dispose();
        headRequest = null;
    }

    /// <summary>Goes on behind what the file holds if that is the beginning of what the server has, else starts over.</summary>
    private void CheckSameFile(FileStream file)
    {
        var preferences = EngineHost.Current.Preferences;
        var marker = $"{totalBytes}|{lastModified}";
        byteWrites = file.Length;
        if (preferences.GetString(Url) == marker && byteWrites <= totalBytes)
        {
            return;
        }

        // Emptied before the marker says that its bytes are good.
        file.SetLength(0);
        byteWrites = 0;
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
