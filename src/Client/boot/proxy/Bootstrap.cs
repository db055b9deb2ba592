using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>Asks for all that a start needs to know. Fields are named as on the line, here and below.</summary>
public sealed class C2SLoginProxyData
{
    /// <summary>0 Android, 1 iPhone, 2 all others.</summary>
    public int platform = OperatingSystem.IsAndroid() ? 0 : OperatingSystem.IsIOS() ? 1 : 2;
    public string packageVersion = "";
    public string language = "";
    public string device = "";
    public string packageSign = "";

    /// <summary>The name of an <see cref="EAppEnv"/>.</summary>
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

/// <summary>A group of game servers with a login of its own.</summary>
public sealed class ClusterData
{
    public int id;
    public string name = "";
    public string @namespace = "";

    /// <summary>Its login site's address.</summary>
    public string loginSite = "";
    public string env = "";
    public int gameTimeOffset;

    /// <summary>Texts by name: "language", "antiAddiction", "quorvex.sdk.login.test", "auth.nosdk".</summary>
    public JsonObject? properties;
}

public sealed class LoginEnvironment
{
    /// <summary>The content server's address, with a "/" at its end.</summary>
    public string? clientUpdateCdnUrl = "";
    public string? logServerSite = "";

    /// <summary>{0} stands for the battle.</summary>
    public string? fightLogSite;
    public string env = "";
    public string envCnName = "";
}

/// <summary>The newest version of the application.</summary>
public sealed class ForceReplaceApkS2c
{
    public int clusterId;

    /// <summary>Whether older ones are refused.</summary>
    public bool forceReplace;
    public string appVersion = "";

    /// <summary>The page to download it from.</summary>
    public string url = "";
}

public sealed class LoginAnnouncement
{
    public string? type;
    public string? announcement;
    public string? createTime;
}
