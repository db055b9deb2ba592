namespace FleetClient;

/// <summary>Request for the notices that players see on the login screen.</summary>
public sealed class C2SGetNoticeInfo
{
    public string packageVersion = "1.0.0";

    /// <summary>Sales channel of the publisher's platform. Null before the first login through it.</summary>
    public string? channelNo = "110001";
    public string env = "test";
}

public sealed class ClusterNotice
{
    public long id;
    public string? env;
    public string? noticeType;
    public string? title1;
    public string? title2;
    public string? backgroundPicture;
    public string? content;
    public string? beginTime;
    public string? endTime;
    public string? clientVersions;
    public string? channels;
    public string? createTime;
    public bool enable;
}
