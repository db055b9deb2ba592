using System.Net;
using Microsoft.AspNetCore.Http;

namespace FleetClient.LocalServer;

/// <summary>Unwraps signed requests and wraps their answers, as the login proxy and the login sites do.</summary>
internal static class SignedRequests
{
    /// <summary>The answer to a request that was not signed with the right key.</summary>
    private const int WrongSignature = 1;

    /// <param name="answer">Gets the request and the address that it was sent to.</param>
    public static async Task Answer(
        ProxyDesk desk,
        HttpContext context,
        Func<LoginRequestHttpDataFormat, string, LoginResponseHttpDataFormat<object>> answer)
    {
        using var reader = new StreamReader(context.Request.Body);
        var request = Read(await reader.ReadToEndAsync());
        await desk.Waits().WaitAsync(context.RequestAborted);
        context.Response.StatusCode = desk.Status;
        var server = $"{context.Request.Scheme}://{context.Request.Host}";
        var response = request?.sign != MainLoader.CalcMD5(request?.data + desk.Key)
            ? new LoginResponseHttpDataFormat<object> { code = WrongSignature }
            : answer(request!, server);
        response.code = desk.Code == 0 ? response.code : desk.Code;
        await context.Response.WriteAsync(desk.Nonsense ?? Orv.JsonHelper.ToJson(response));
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
}
