using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

/// <summary>
/// HTTP request that shows a waiting indicator and always ends with a callback. The timeout uses game time, so it stops
/// while the game is paused. Main thread only.
/// </summary>
public sealed class HttpRequest
{
    private const double TimeoutSeconds = 15;

    private readonly string url;
    private readonly HttpRequestTypeEnum httpRequestType;
    private readonly bool isQuiet;
    private readonly Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted;
    private string postData = "";
    private WebRequest? webRequest;
    private double beginTime = -1;

    /// <summary>Creates a GET request.</summary>
    public HttpRequest(string url, Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted) =>
        (this.url, this.onCompleted) = (url, onCompleted);

    /// <summary>Creates a POST request with form data.</summary>
    /// <param name="isQuiet">True to let the player continue meanwhile, without a waiting indicator.</param>
    public HttpRequest(
        string url, string postData, bool isQuiet, Action<HttpRequestResultTypeEnum, WebRequest>? onCompleted)
        : this(url, onCompleted) =>
        (httpRequestType, this.postData, this.isQuiet) = (HttpRequestTypeEnum.Post, postData, isQuiet);

    public HttpRequestStateEnum HttpRequestState { get; private set; }

    public void Start()
    {
        webRequest = httpRequestType == HttpRequestTypeEnum.Post
            ? WebRequest.PostForm(url, postData)
            : WebRequest.Get(url);
        webRequest.Send();
        beginTime = Clock.Now;
        HttpRequestState = HttpRequestStateEnum.Running;
        ShowWaiting(true);
    }

    /// <summary>Checks for completion and timeout. Call every frame.</summary>
    public void Update()
    {
        if (webRequest is { IsDone: true })
        {
            InvokeEndCB(webRequest.Error switch
            {
                "" => HttpRequestResultTypeEnum.Success,
                WebRequest.NoConnectionError => HttpRequestResultTypeEnum.OverTime,
                _ => HttpRequestResultTypeEnum.OtherError,
            });
        }
        else if (IsOverTime())
        {
            InvokeEndCB(HttpRequestResultTypeEnum.OverTime);
        }
    }

    public bool IsOverTime() => Clock.Now > beginTime + TimeoutSeconds;

    /// <summary>
    /// Completes the request and calls back. The <see cref="WebRequest"/> is disposed right after the callback.
    /// </summary>
    public void InvokeEndCB(HttpRequestResultTypeEnum result)
    {
        HttpRequestState = result == HttpRequestResultTypeEnum.Success
            ? HttpRequestStateEnum.Success
            : HttpRequestStateEnum.Failure;
        try
        {
            onCompleted?.Invoke(result, webRequest!);
        }
        finally
        {
            webRequest?.Dispose();
            ShowWaiting(false);
        }
    }

    public void Destroy()
    {
        webRequest?.Dispose();
        (webRequest, postData, beginTime) = (null, "", -1);
    }

    private void ShowWaiting(bool isVisible)
    {
        if (!isQuiet)
        {
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.HttpRequest, isVisible);
        }
    }
}
