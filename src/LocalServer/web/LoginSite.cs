using System.Net;

namespace FleetClient.LocalServer;

/// <summary>Login site: authenticates accounts and assigns a game server. Also receives update reports.</summary>
internal static class LoginSite
{
    private const int WrongPassword = 2;

    /// <summary>Value that clients treat as a rejection without a reason.</summary>
    private const int Refused = 2;
    private const int Accepted = 1;

    public static Task Answer(WebCall call, LocalWeb web) => SignedRequests.Answer(call, web.Proxy, request =>
    {
        try
        {
            return request.cmd switch
            {
                LoginProxyId.LoginNoSDK => LogIn(web.Logins, Read<C2SAuth>(request)),
                LoginProxyId.LoginBySDK => LogIn(web.Logins, Read<C2SSDKAuth>(request)),
                _ => new(0, ""),
            };
        }
        catch (NotStoredException)
        {
            return HoldBack(RequestRejectedException.NotStored.Message);
        }
    });

    /// <summary>
    /// Accepts the login but shows a notice instead of a game server. Used when a new account can't be saved because the
    /// disk is full: an error would look like a network problem.
    /// </summary>
    private static LoginResponseHttpDataFormat<object> HoldBack(string notice) =>
        new(0, new AuthResult { auth = Accepted, loginwaylay = true, loginWaylayNotice = notice });

    private static T Read<T>(LoginRequestHttpDataFormat request)
        where T : new() => Orv.JsonHelper.FromJson<T>(request.data) ?? new T();

    private static LoginResponseHttpDataFormat<object> LogIn(LoginSiteSettings settings, C2SAuth request) =>
        LetIn(settings, request.accountName, request.accountName.Length > 0 && request.password.Length > 0
            ? settings.Game?.Accounts.Enter(request.accountName, request.password)
            : null, request.accountName);

    /// <summary>Logs in a user of the publisher's platform, whose token must match.</summary>
    private static LoginResponseHttpDataFormat<object> LogIn(LoginSiteSettings settings, C2SSDKAuth request) => LetIn(
        settings,
        request.userId,
        request.token.Length > 0 && settings.PlatformTokens.GetValueOrDefault(request.userId) == request.token
            ? settings.Game?.Accounts.Enter($"platform:{request.userId}")
            : null);

    /// <param name="chosen">Name chosen by the player; "" if it is a generated one.</param>
    private static LoginResponseHttpDataFormat<object> LetIn(
        LoginSiteSettings settings, string name, long? accountId, string chosen = "")
    {
        var answer = new AuthResult { accountName = name };
        if (settings.IsDoubting || accountId is not { } id || settings.Game is not { } game)
        {
            return new(WrongPassword, answer);
        }

        answer.accountId = id;
        answer.auth = settings.IsRefusing ? Refused : Accepted;
        answer.accountBan = settings.IsBanning;
        answer.loginwaylay = settings.HoldNotice.Length > 0;
        answer.loginWaylayNotice = settings.HoldNotice;
        if (!settings.IsRefusing && !settings.IsBanning && !answer.loginwaylay && !settings.HasNoServer)
        {
            if (!settings.GivesNoToken)
            {
                game.Do(() => answer.token = game.Players.Expect(id, chosen));
            }

            answer.loginNodeId = 1;
            answer.optimalApp = new AppInfo
            {
                host = IPAddress.Loopback.ToString(), port = game.Port, serverTime = GameServer.Now,
            };
        }

        return new(0, answer);
    }
}
