namespace FleetClient;

// Selection of a server cluster.
public abstract partial class BaseLoginProcess2
{
    private readonly List<LoginServerInfo> serverInfos = [];

    /// <summary>Server clusters that the player can select, in the order received from the server.</summary>
    public IReadOnlyList<LoginServerInfo> LoginServerInfoList => serverInfos;

    /// <summary>Index of the selected cluster in <see cref="LoginServerInfoList"/>.</summary>
    public int LoginServerListIndex { get; private set; }

    public LoginServerInfo? GetLoginServerInfoByIndex(int index)
    {
        if (index >= 0 && index < serverInfos.Count)
        {
            return serverInfos[index];
        }

        CSharpCallLuaPort.Instance.ShowFlutter("服务器列表数据异常");
        return null;
    }

    /// <summary>Selects a cluster and saves the choice. Returns false if it is closed or doesn't exist.</summary>
    public bool SetLoginServerListIndex(int index)
    {
        if (GetLoginServerInfoByIndex(index) is not { } server)
        {
            return false;
        }

        if (server.status == LoginServerStatusEnum.CLOSED)
        {
            CSharpCallLuaPort.Instance.ShowFlutter("请选择非关闭的服务器");
            return false;
        }

        PlayerPrefsUtil.SetInt(PPDefine.PP_LastServerId, server.zoneId);
        LoginServerListIndex = index;
        return true;
    }

    protected void SetServerList()
    {
        var servers = XmlSetting.Instance.GetAllServers();
        var selectedId = PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId);
        if (selectedId == 0 && servers.Count > 0)
        {
            selectedId = servers.GetAt(0).Key;
            XmlSetting.Instance.SelectServer(selectedId);
        }

        serverInfos.Clear();
        foreach (var server in servers.Values)
        {
            if (server.Id == selectedId)
            {
                LoginServerListIndex = serverInfos.Count;
            }

            serverInfos.Add(new LoginServerInfo
            {
                name = server.Name,
                loginSite = server.Host,
                zoneId = server.Id,
                status = LoginServerStatusEnum.RUNNING,
            });
        }

        LoginEvents.ServerListReceived.Raise();
    }
}
