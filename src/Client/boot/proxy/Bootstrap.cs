using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>
/// Request for the startup data: servers, environment and required version. Fields in this file are named as in the
/// protocol.
/// </summary>
public sealed class C2SLoginProxyData
{
    /// <summary>Operating system: 0 Android, 1 iOS, 2 others.</summary>
    public int platform = OperatingSystem.IsAndroid() ? 0 : OperatingSystem.IsIOS() ? 1 : 2;
    public string packageVersion = "";
    public string language = "";
    public string device = "";
    public string packageSign = "";

    /// <summary>Server environment: the name of an <see cref="EAppEnv"/> value.</summary>
    public string env = "develop";
}

public sealed class S2CLoginProxyData
{
    public List<ClusterData>? clusterDatas;
    public LoginEnvironment? environmentData;
    public List<ForceReplaceApkS2c>? forceReplaceApkS2cs;
    public LoginAnnouncement? announcement;
    public JsonNode? properties;
}

/// <summary>A group of game servers with its own login server.</summary>
public sealed class ClusterData
{
    public int id;
    public string name = "";
    public string @namespace = "";

    /// <summary>URL of the cluster's login server.</summary>
    public string loginSite = "";
    public string env = "";
    public int gameTimeOffset;

    /// <summary>Optional settings: "language", "antiAddiction", "quorvex.sdk.login.test" and "auth.nosdk".</summary>
    public JsonObject? properties;
}

public sealed class LoginEnvironment
{
    /// <summary>URL of the content server, ending with "/".</summary>
    public string? clientUpdateCdnUrl = "";
    public string? logServerSite = "";

    /// <summary>URL for battle logs. {0} is replaced by the battle id.</summary>
    public string? fightLogSite;
    public string env = "";
    public string envCnName = "";
}

/// <summary>Newest version of the application, and whether older ones may still play.</summary>
public sealed class ForceReplaceApkS2c
{
    public int clusterId;

    /// <summary>True if older versions must not log in.</summary>
    public bool forceReplace;
    public string appVersion = "";

    /// <summary>URL of the page where players can download the new version.</summary>
    public string url = "";
}

public sealed class LoginAnnouncement
{
    public string? type;
    public string? announcement;
    public string? createTime;
}
