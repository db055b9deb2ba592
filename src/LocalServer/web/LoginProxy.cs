/*
 * Answers a client's first request with either the notices or the list of clusters and addresses.
 * HandleRequest hands a callback to SignedRequests, which runs it only when the signature matches
 * and then sends its result. The settings are read for each request, so a change shows in the next
 * reply.
 */
namespace FleetClient.LocalServer;

/// <summary>
/// Login proxy: tells clients at startup which servers exist, whether an update is needed, and the current notices.
/// </summary>
internal static class LoginProxy
{
    public static Task HandleRequest(HttpExchange call, LocalHttpServer web) =>
        SignedRequests.HandleRequest(call, web.Proxy, request => new(
        0, request.cmd == LoginProxyId.Notice ? web.Proxy.Notices : CreateServerList(web.Proxy, request, web.Address)));

    /// <summary>
    /// Cluster ids are the position in the settings plus 1, so reordering the names renumbers them.
    /// A null ContentAddress gives this server's own content URL, while "" is sent as it is.
    /// </summary>
    private static S2CLoginProxyData CreateServerList(
        LoginProxySettings settings, LoginRequestHttpDataFormat request, string server)
    {
        // Repeated in each cluster and in environmentData; "" if the client names none.
        var environment = Orv.JsonHelper.FromJson<C2SLoginProxyData>(request.data)?.env ?? "";
        return new S2CLoginProxyData
        {
            clusterDatas = [.. settings.Clusters.Select((name, i) => new ClusterData
            {
                id = i + 1,
                name = name,
                loginSite = server + LocalHttpServer.LoginPath,
                env = environment,
                properties = new()
                {
                    ["language"] =
                        $"{settings.Language}", ["auth.nosdk"] = "true", ["antiAddiction"] = settings.LimitsMinors ? "1" : "0",
                },
            })],
            environmentData = new LoginEnvironment
            {
                clientUpdateCdnUrl = settings.ContentAddress ?? server + LocalHttpServer.ContentPath,
                logServerSite = $"{server}/loginweb/log",
                fightLogSite = server + LocalHttpServer.ReplayPath + "{0}.log",
                env = environment,
            },
            forceReplaceApkS2cs =
            [
                new ForceReplaceApkS2c
                {
                    // The entry is sent even when this is false.
                    forceReplace = settings.ForcesUpdate,
                    appVersion = settings.AppVersion,
                    url = settings.DownloadUrl,
                },
            ],
        };
    }
}
