using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>
/// Runs HTTP jobs in the order they come, a few at once, and tells each owner how its job ended. Main thread.
/// </summary>
public sealed class HttpRequestManager : BaseManager<HttpRequestManager>
{
    private const int curMaxRunCount = 5;

    private readonly Queue<HttpRequest> waitHttpRequests = new();
    private readonly List<HttpRequest> curHttpRequests = [];

    /// <summary>What the session before has asked for is given up.</summary>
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

    /// <summary>Posts a text as a form.</summary>
    public void AsyncPost(string url, string postData, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        waitHttpRequests.Enqueue(new HttpRequest(url, postData, isCheckNet: false, endCB));

    /// <summary>Tries whether a host can be reached, without a sign to the player.</summary>
    public void CheckNet(string url, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        waitHttpRequests.Enqueue(new HttpRequest(url, "", isCheckNet: true, endCB));

    /// <summary>Gets a file unless it is there already, in which case the callback comes at once.</summary>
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
    /// Gets a recorded battle into the folder for such files. The server makes the address, so a last part that is no
    /// plain file name is refused.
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

    /// <summary>How many jobs run or wait.</summary>
    public int GetAllRequestCount() => curHttpRequests.Count + waitHttpRequests.Count;
}
