using System.Net;

namespace FleetClient.LocalServer;

/// <summary>Unwraps signed requests and wraps their answers, as the login proxy and the login sites do.</summary>
internal static class SignedRequests
{
    /// <summary>The answer to a request that was not signed with the right key.</summary>
    private const int WrongSignature = 1;

    public static async Task Answer(
        WebCall call, ProxyDesk desk, Func<LoginRequestHttpDataFormat, LoginResponseHttpDataFormat<object>> answer)
    {
        var request = Read(call.Body);
        await desk.Waits().WaitAsync(call.End);
        var response = request?.sign != MainLoader.CalcMD5(request?.data + desk.Key)
            ? new LoginResponseHttpDataFormat<object> { code = WrongSignature }
            : answer(request!);
        response.code = desk.Code == 0 ? response.code : desk.Code;
        await call.Answer((HttpStatusCode)desk.Status, desk.Nonsense ?? Orv.JsonHelper.ToJson(response));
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
