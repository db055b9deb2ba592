using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace FleetClient.LocalServer;

/// <summary>
/// Tells clients at their start which servers there are and whether they are new enough, and what is on the notice
/// board.
/// </summary>
internal sealed class LoginProxy : IWebFeature
{
    public void Map(IEndpointRouteBuilder routes)
    {
        var desk = routes.ServiceProvider.GetRequiredService<ProxyDesk>();
        routes.MapPost(LocalWeb.ProxyPath, context => SignedRequests.Answer(desk, context, (request, server) =>
            new(0, request.cmd == LoginProxyId.Notice ? desk.Notices : DescribeServers(desk, request, server))));
    }

    private static S2CLoginProxyData DescribeServers(ProxyDesk desk, LoginRequestHttpDataFormat request, string server)
    {
        var environment = Orv.JsonHelper.FromJson<C2SLoginProxyData>(request.data)?.env ?? "";
        return new S2CLoginProxyData
        {
            clusterDatas = [.. desk.Clusters.Select((name, i) => new ClusterData
            {
                id = i + 1,
                name = name,
                loginSite = server + LocalWeb.LoginPath,
                env = environment,
                properties = new()
                {
                    ["language"] = "1", ["auth.nosdk"] = "true", ["antiAddiction"] = desk.GuardsMinors ? "1" : "0",
                },
            })],
            environmentData = new LoginEnvironment
            {
                clientUpdateCdnUrl = desk.ContentAddress ?? server + LocalWeb.ContentPath,
                logServerSite = $"{server}/loginweb/log",
                fightLogSite = server + "/replay/{0}.log",
                env = environment,
            },
            forceReplaceApkS2cs =
            [
                new ForceReplaceApkS2c
                {
                    forceReplace = desk.ForcesNewest,
                    appVersion = desk.AppVersion,
                    url = desk.PackageAddress,
                },
            ],
        };
    }
}
