using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>
/// One HTTP job: a request, the player's waiting sign and a callback at the end, however it comes. Its time runs on the
/// game's clock and stands still with it. Main thread.
/// </summary>
public sealed class HttpRequest
{
    private const double m_overTime = 15;

    private readonly string m_url;
    private readonly HttpRequestTypeEnum m_httpRequestType;
    private readonly bool m_isCheckNet;
    private readonly Action<HttpRequestResultTypeEnum, WebRequest>? m_endCB;
    private string m_postData = "";
    private WebRequest? m_uwr;
    private double m_beginTime = -1;

    /// <summary>Gets what stands at an address.</summary>
    public HttpRequest(string url, Action<HttpRequestResultTypeEnum, WebRequest>? endCB) =>
        (m_url, m_endCB) = (url, endCB);

    /// <summary>Posts a text as a form.</summary>
    /// <param name="isCheckNet">The job only tries the network, so the player sees nothing of it.</param>
    public HttpRequest(
        string url, string postData, bool isCheckNet, Action<HttpRequestResultTypeEnum, WebRequest>? endCB)
        : this(url, endCB) =>
        (m_httpRequestType, m_postData, m_isCheckNet) = (HttpRequestTypeEnum.Post, postData, isCheckNet);

    public HttpRequestStateEnum HttpRequestState { get; private set; }

    public void Start()
    {
        m_uwr = m_httpRequestType == HttpRequestTypeEnum.Post
            ? WebRequest.PostForm(m_url, m_postData)
            : WebRequest.Get(m_url);
        m_uwr.Send();
        m_beginTime = Clock.Now;
        HttpRequestState = HttpRequestStateEnum.Running;
        ShowWaiting(true);
    }

    /// <summary>Looks how far the request is.</summary>
    public void Update()
    {
        if (m_uwr is { IsDone: true })
        {
            InvokeEndCB(m_uwr.Error switch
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

    public bool IsOverTime() => Clock.Now > m_beginTime + m_overTime;

    /// <summary>Ends the job and tells its owner, who may use the request during the call only.</summary>
    public void InvokeEndCB(HttpRequestResultTypeEnum result)
    {
        HttpRequestState = result == HttpRequestResultTypeEnum.Success
            ? HttpRequestStateEnum.Success
            : HttpRequestStateEnum.Failure;
        try
        {
            m_endCB?.Invoke(result, m_uwr!);
        }
        finally
        {
            m_uwr?.Dispose();
            ShowWaiting(false);
        }
    }

    public void Destroy()
    {
        m_uwr?.Dispose();
        (m_uwr, m_postData, m_beginTime) = (null, "", -1);
    }

    private void ShowWaiting(bool isShown)
    {
        if (!m_isCheckNet)
        {
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.HttpRequest, isShown);
        }
    }
}
