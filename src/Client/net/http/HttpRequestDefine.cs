namespace FleetClient;

/// <summary>Constants of HTTP requests: methods, states and results.</summary>
public static class HttpRequestDefine
{
    public enum HttpRequestTypeEnum
    {
        Get = 0,
        Post = 1,
    }

    public enum HttpRequestStateEnum
    {
        None = 0,
        Running = 1,
        Success = 2,
        Failure = 3,
    }

    public enum HttpRequestResultTypeEnum
    {
        None = 0,
        Success = 1,

        /// <summary>The host can't be reached or didn't reply in time.</summary>
        OverTime = 2,
        OtherError = 3,
    }
}
