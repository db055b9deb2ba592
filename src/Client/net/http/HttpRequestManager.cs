using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>Queue of HTTP requests, of which a few run in parallel. Main thread only.</summary>
public sealed class HttpRequestManager : BaseManager<HttpRequestManager>
{
    private const int curMaxRunCount = 5;

    private readonly Queue<HttpRequest> waitHttpRequests = new();
    private readonly List<HttpRequest> curHttpRequests = [];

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

        for (var i = curHttpRequests.Count - 1; i >= 0; i--)
        {
            var job = curHttpRequests[i];
            if (job.HttpRequestState == HttpRequestStateEnum.Running)
            {
                job.Update();
            }
            else
            {
                curHttpRequests.RemoveAt(i);
                job.Destroy();
            }
        }

        while (curHttpRequests.Count < curMaxRunCount && waitHttpRequests.TryDequeue(out var next))
        {
            next.Start();
            curHttpRequests.Add(next);
        }
    }

    public override void Destroy()
    {
        foreach (var job in waitHttpRequests.Concat(curHttpRequests))
        {
            job.Destroy();
        }

        waitHttpRequests.Clear();
        curHttpRequests.Clear();
        m_isInit = false;
    }

    public void AsyncGet(string url, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        waitHttpRequests.Enqueue(new HttpRequest(url, endCB));

    /// <summary>Sends a POST request with form data.</summary>
    /// <param name="isQuiet">True to let the player continue meanwhile, without a waiting indicator.</param>
    public void AsyncPost(
        string url, string postData, Action<HttpRequestResultTypeEnum, WebRequest>? endCB, bool isQuiet = false) =>
        waitHttpRequests.Enqueue(new HttpRequest(url, postData, isQuiet, endCB));

    /// <summary>Checks whether a host can be reached, without showing a waiting indicator.</summary>
    public void CheckNet(string url, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        waitHttpRequests.Enqueue(new HttpRequest(url, "", isQuiet: true, endCB));

    /// <summary>Downloads a file. If it already exists, calls back immediately.</summary>
    public void AsyncGetAdnSave(string url, string path, Action<HttpRequestResultTypeEnum, string>? endCB)
    {
        if (File.Exists(path))
        {
            endCB?.Invoke(HttpRequestResultTypeEnum.Success, path);
            return;
        }

        AsyncGet(url, (result, request) =>
        {
            if (result == HttpRequestResultTypeEnum.Success && !PersistentFileManager.TryWriteFile(path, request.Bytes))
            {
                result = HttpRequestResultTypeEnum.OtherError;
            }

            endCB?.Invoke(result, path);
        });
    }

    /// <summary>
    /// Downloads a battle replay to the replay folder. The URL comes from the server, so it is rejected if its last part
    /// isn't a plain file name.
    /// </summary>
    public void AsyncGetAndSaveByFightLog(string url, Action<HttpRequestResultTypeEnum, string>? endCB)
    {
        PersistentFileManager.CheckAndClear(PersistentFileDefine.FolderPathEnum.ReplayLog);
        var name = url[(url.LastIndexOf('/') + 1)..].Replace(".log", "");
        if (!PersistentFileManager.IsPlainName(name))
        {
            Logger.LogErrorUnlimited($"Persistent File : not a file name : {url}");
            endCB?.Invoke(HttpRequestResultTypeEnum.OtherError, "");
            return;
        }

        var path = PersistentFileManager.FilePath(PersistentFileDefine.FolderPathEnum.ReplayLog, name)!;
        AsyncGetAdnSave(url, path, endCB);
    }

    /// <summary>Number of running and queued requests.</summary>
    public int GetAllRequestCount() => curHttpRequests.Count + waitHttpRequests.Count;
}
