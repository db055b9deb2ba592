using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>Queue of HTTP requests, of which a few run in parallel. Main thread only.</summary>
public sealed class HttpRequestManager : BaseManager<HttpRequestManager>
{
    private const int MaxParallelRequests = 5;

    private readonly Queue<HttpRequest> queuedHttpRequests = new();
    private readonly List<HttpRequest> runningHttpRequests = [];

    /// <summary>Starts the queue. Cancels requests of the previous session.</summary>
    public void Init()
    {
        Destroy();
        m_isInit = true;
    }

    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        for (var i = runningHttpRequests.Count - 1; i >= 0; i--)
        {
            var request = runningHttpRequests[i];
            if (request.HttpRequestState == HttpRequestStateEnum.Running)
            {
                request.Update();
            }
            else
            {
                runningHttpRequests.RemoveAt(i);
                request.Destroy();
            }
        }

        while (runningHttpRequests.Count < MaxParallelRequests && queuedHttpRequests.TryDequeue(out var nextRequest))
        {
            nextRequest.Start();
            runningHttpRequests.Add(nextRequest);
        }
    }

    public override void Destroy()
    {
        foreach (var request in queuedHttpRequests.Concat(runningHttpRequests))
        {
            request.Destroy();
        }

        queuedHttpRequests.Clear();
        runningHttpRequests.Clear();
        m_isInit = false;
    }

    public void AsyncGet(string url, Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted) =>
        queuedHttpRequests.Enqueue(new HttpRequest(url, onCompleted));

    /// <summary>Sends a POST request with form data.</summary>
    /// <param name="isQuiet">True to let the player continue meanwhile, without a waiting indicator.</param>
    public void AsyncPost(
        string url, string postData, Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted, bool isQuiet = false) =>
        queuedHttpRequests.Enqueue(new HttpRequest(url, postData, isQuiet, onCompleted));

    /// <summary>Checks whether a host can be reached, without showing a waiting indicator.</summary>
    public void CheckNet(string url, Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted) =>
        queuedHttpRequests.Enqueue(new HttpRequest(url, "", isQuiet: true, onCompleted));

    /// <summary>Downloads a file. If it already exists, calls back immediately.</summary>
    public void AsyncGetAdnSave(string url, string path, Action<HttpRequestResultTypeEnum, string>? onCompleted)
    {
        if (File.Exists(path))
        {
            onCompleted?.Invoke(HttpRequestResultTypeEnum.Success, path);
            return;
        }

        AsyncGet(url, (result, request) =>
        {
            if (result == HttpRequestResultTypeEnum.Success && !PersistentFileManager.TryWriteFile(path, request.Bytes))
            {
                result = HttpRequestResultTypeEnum.OtherError;
            }

            onCompleted?.Invoke(result, path);
        });
    }

    /// <summary>
    /// Downloads a battle replay to the replay folder. The URL comes from the server, so it is rejected if its last part
    /// isn't a plain file name.
    /// </summary>
    public void AsyncGetAndSaveByFightLog(string url, Action<HttpRequestResultTypeEnum, string>? onCompleted)
    {
        PersistentFileManager.CheckAndClear(PersistentFileDefine.FolderPathEnum.ReplayLog);
        var fileName = url[(url.LastIndexOf('/') + 1)..].Replace(".log", "");
        if (!PersistentFileManager.IsSafeFileName(fileName))
        {
            Logger.LogErrorUnlimited($"Persistent File : not a file name : {url}");
            onCompleted?.Invoke(HttpRequestResultTypeEnum.OtherError, "");
            return;
        }

        var path = PersistentFileManager.FilePath(PersistentFileDefine.FolderPathEnum.ReplayLog, fileName)!;
        AsyncGetAdnSave(url, path, onCompleted);
    }

    /// <summary>Number of running and queued requests.</summary>
    public int GetAllRequestCount() => runningHttpRequests.Count + queuedHttpRequests.Count;
}
