using FleetEngine;

namespace Orv;

/// <summary>
/// Downloads a file into memory. Await <see cref="DownloadAsync"/>, read <see cref="Request"/>, then dispose this object.
/// </summary>
public sealed class WebRequestAsync : Entity, IAwake, IUpdate, IDestroy
{
    private OrvTask? tcs;

    /// <summary>The request with its reply. Null before the download.</summary>
    public WebRequest? Request { get; private set; }

    /// <summary>Set to true to cancel the download.</summary>
    public bool isCancel { get; set; }

    /// <summary>Downloaded fraction of the file, from 0 to 1.</summary>
    public float Progress => Request?.Progress ?? 0f;

    public ulong ByteDownloaded => (ulong)(Request?.BytesReceived ?? 0);

    /// <summary>Completes when the download is finished. Throws if it fails.</summary>
    public OrvTask DownloadAsync(string url)
    {
        tcs = OrvTask.Create(true);
        Request = WebRequest.Get(DownloadTasks.Escape(url)).Send();
        return tcs;
    }

    internal void Update()
    {
        if (tcs is not null && Request is { } request && (isCancel || request.IsDone))
        {
            DownloadTasks.Complete(ref tcs, isCancel || request.Error.Length > 0 ? $"request error: {request.Error}" : null);
        }
    }

    internal void Destroy()
    {
        Request?.Dispose();
        DownloadTasks.Complete(ref tcs, $"request error: {Request?.Error}");
        (Request, isCancel) = (null, false);
    }
}

public sealed class WebRequestUpdateSystem : UpdateSystem<WebRequestAsync>
{
    protected override void Update(WebRequestAsync self) => self.Update();
}

public sealed class WebRequestDestroySystem : DestroySystem<WebRequestAsync>
{
    protected override void Destroy(WebRequestAsync self) => self.Destroy();
}
