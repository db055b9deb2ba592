using System.Net;

namespace FleetClient.LocalServer;

/// <summary>Verifies and parses signed requests and creates the replies, for login proxy and login sites.</summary>
internal static class SignedRequests
{
    /// <summary>Result code for a request with a wrong signature.</summary>
    private const int WrongSignature = 1;

    public static async Task HandleRequest(
        HttpExchange call, LoginProxySettings settings, Func<LoginRequestHttpDataFormat,
        LoginResponseHttpDataFormat<object>> handler)
    {
        var request = ParseRequest(call.Body);
        await settings.ReplyDelay().WaitAsync(call.End);
        var response = request?.sign != MainLoader.CalcMD5(request?.data + settings.Key)
            ? new LoginResponseHttpDataFormat<object> { code = WrongSignature }
            : handler(request!);
        await call.Reply((HttpStatusCode)settings.Status, settings.InvalidReply ?? Orv.JsonHelper.ToJson(response));
        if (request is not null)
        {
            settings.RaiseRequested(request);
        }
    }

    /// <summary>Parses a request, which is sent either as form data or as plain JSON.</summary>
    private static LoginRequestHttpDataFormat? ParseRequest(string body)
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
