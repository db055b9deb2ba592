using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>
/// One HTTP job: a request, the player's waiting sign and a callback at the end, however it comes. Its time runs on the
/// game's clock and stands still with it. Main thread.
/// </summary>
public sealed class HttpRequest
{
    private const double overTime = 15;

    private readonly string url;
    private readonly HttpRequestTypeEnum httpRequestType;
    private readonly bool isCheckNet;
    private readonly Action<HttpRequestResultTypeEnum, WebRequest>? endCB;
    private string postData = "";
    private WebRequest? uwr;
    private double beginTime = -1;

    /// <summary>Gets what stands at an address.</summary>
    public HttpRequest(string url, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        (this.url, this.endCB) = (url, endCB);

    /// <summary>Posts a text as a form.</summary>
    /// <param name="isCheckNet">The job only tries the network, so the player sees nothing of it.</param>
    public HttpRequest(
        string url, string postData, bool isCheckNet, Action<HttpRequestResultTypeEnum, WebRequest>? endCB)
        : this(url, endCB) =>
        (httpRequestType, this.postData, this.isCheckNet) = (HttpRequestTypeEnum.Post, postData, isCheckNet);

    public HttpRequestStateEnum HttpRequestState { get; private set; }

    public void Start()
    {
        uwr = httpRequestType == HttpRequestTypeEnum.Post
            ? WebRequest.PostForm(url, postData)
            : WebRequest.Get(url);
        uwr.Send();
        beginTime = Clock.Now;
        HttpRequestState = HttpRequestStateEnum.Running;
        ShowWaiting(true);
    }

    /// <summary>Looks how far the request is.</summary>
    public void Update()
    {
        if (uwr is { IsDone: true })
        {
            InvokeEndCB(uwr.Error switch
            {
                "" => HttpRequestResultTypeEnum.Success,
                WebRequest.NoConnection => HttpRequestResultTypeEnum.OverTime,
                _ => HttpRequestResultTypeEnum.OtherError,
            });
        }
        else if (IsOverTime())
        {
            InvokeEndCB(HttpRequestResultTypeEnum.OverTime);
        }
    }

    public bool IsOverTime() => Clock.Now > beginTime + overTime;

    /// <summary>Ends the job and tells its owner, who may use the request during the call only.</summary>
    public void InvokeEndCB(HttpRequestResultTypeEnum result)
    {
        HttpRequestState = result == HttpRequestResultTypeEnum.Success
            ? HttpRequestStateEnum.Success
            : HttpRequestStateEnum.Failure;
        try
        {
            endCB?.Invoke(result, uwr!);
        }
        finally
        {
            uwr?.Dispose();
            ShowWaiting(false);
        }
    }

    public void Destroy()
    {
        uwr?.Dispose();
        (uwr, postData, beginTime) = (null, "", -1);
    }

    private void ShowWaiting(bool isShown)
    {
        if (!isCheckNet)
        {
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.HttpRequest, isShown);
        }
    }
}
