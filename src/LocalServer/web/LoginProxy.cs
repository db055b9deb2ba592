using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace FleetClient.LocalServer;

/// <summary>
/// Tells clients at their start which servers there are and whether they are new enough, and takes reports at the
/// clusters' login sites.
/// </summary>
internal sealed class LoginProxy : IWebFeature
{
    /// <summary>The answer to a request that was not signed with the right key.</summary>
    private const int WrongSignature = 1;

    public void Map(IEndpointRouteBuilder routes)
    {
        var desk = routes.ServiceProvider.GetRequiredService<ProxyDesk>();
        routes.MapPost(LocalWeb.ProxyPath, context => Answer(desk, context, DescribeServers));
        routes.MapPost(LocalWeb.LoginPath, context => Answer(desk, context, static (_, _, _) => ""));
    }

    private static async Task Answer(
        ProxyDesk desk, HttpContext context, Func<ProxyDesk, LoginRequestHttpDataFormat, string, object> answer)
    {
        using var reader = new StreamReader(context.Request.Body);
        var request = Read(await reader.ReadToEndAsync());
        await desk.Waits().WaitAsync(context.RequestAborted);
        context.Response.StatusCode = desk.Status;
        var server = $"{context.Request.Scheme}://{context.Request.Host}";
        var text = request?.sign != MainLoader.CalcMD5(request?.data + desk.Key)
            ? Orv.JsonHelper.ToJson(new LoginResponseHttpDataFormat<object> { code = WrongSignature })
            : Orv.JsonHelper.ToJson(
                new LoginResponseHttpDataFormat<object>(desk.Code, answer(desk, request!, server)));
        await context.Response.WriteAsync(desk.Nonsense ?? text);
        if (request is not null)
        {
            desk.Note(request);
        }
    }

    /// <summary>Some requests come as forms, some as they are.</summary>
    private static LoginRequestHttpDataFormat? Read(string body)
    {
        try
        {
            return Orv.JsonHelper.FromJson<LoginRequestHttpDataFormat>(
                body.StartsWith('{') ? body : WebUtility.UrlDecode(body));
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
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
                properties = new() { ["language"] = "1", ["auth.nosdk"] = "true" },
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
