namespace FleetClient;

/// <summary>What HTTP jobs are, how far they are, and how they end.</summary>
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

        /// <summary>The host did not answer in time or can't be reached.</summary>
        OverTime = 2,
        OtherError = 3,
    }
}
