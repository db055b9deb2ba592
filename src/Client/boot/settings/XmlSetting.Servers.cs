using System.Globalization;
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient;

// Login clusters: groups of game servers, each with its own login server. The login proxy sends the list at startup.
public sealed partial class XmlSetting
{
    /// <summary>The selected cluster, as a copy. If none is selected, logs an error and returns an empty one.</summary>
    public Server UsingServer
    {
        get
        {
            if (loginServerDic.TryGetValue(sid, out var server))
            {
                return server;
            }

            EngineLog.Error($"不存在服务器id：{sid}的数据");
            return new Server();
        }
    }

    /// <summary>Returns all clusters received since the process started, by id.</summary>
    public OrderedDictionary<int, Server> GetAllServers() => loginServerDic;

    /// <summary>Selects a cluster. Unknown ids are ignored.</summary>
    public void SelectServer(int id)
    {
        if (loginServerDic.ContainsKey(id))
        {
            sid = id;
        }
    }

    /// <summary>
    /// Adds the clusters received at startup. Selects the one that the player used last if it is known, otherwise the
    /// first.
    /// </summary>
    /// <exception cref="FormatException">A property of a cluster is invalid.</exception>
    public void SetLoginServerData(IReadOnlyList<ClusterData>? clusterDatas)
    {
        if (clusterDatas is not { Count: > 0 })
        {
            EngineLog.Error("服务端下发的服务器列表为空");
            return;
        }

        foreach (var cluster in clusterDatas)
        {
            loginServerDic[cluster.id] = Describe(cluster);
        }

        SelectServer(loginServerDic.GetAt(0).Key);
        SelectServer(PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId));
        PlayerPrefsUtil.SetInt(PPDefine.PP_LastServerId, sid);
    }

    private static Server Describe(ClusterData cluster) => new()
    {
        Id = cluster.id,
        Name = cluster.name,
        Url = cluster.loginSite,
        Env = cluster.env,
        Language = ReadInt(cluster.properties, "language"),
        AntiAddiction = ReadInt(cluster.properties, "antiAddiction") != 0,
        QuorvexSdkLoginTest = GetFlag(cluster.properties, "quorvex.sdk.login.test"),
        AuthNoSdk = GetFlag(cluster.properties, "auth.nosdk"),
    };

    private static int ReadInt(JsonObject? properties, string name) =>
        properties?[name] is { } value ? int.Parse(value.ToString(), CultureInfo.InvariantCulture) : 0;

    private static bool GetFlag(JsonObject? properties, string name) =>
        properties?[name] is { } value && bool.Parse(value.ToString());
}
