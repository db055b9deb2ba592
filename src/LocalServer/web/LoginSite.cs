using System.Net;

namespace FleetClient.LocalServer;

/// <summary>Login site: authenticates accounts and assigns a game server. Also receives update reports.</summary>
internal static class LoginSite
{
    private const int WrongPassword = 2;

    /// <summary>Value that clients treat as a rejection without a reason.</summary>
    private const int RejectedResult = 2;
    private const int AcceptedResult = 1;

    public static Task HandleRequest(HttpExchange call, LocalHttpServer web) =>
        SignedRequests.HandleRequest(call, web.Proxy, request =>
    {
        try
        {
            return request.cmd switch
            {
                LoginProxyId.LoginNoSDK => LogIn(web.Logins, ParseRequest<C2SAuth>(request)),
                LoginProxyId.LoginBySDK => LogIn(web.Logins, ParseRequest<C2SSDKAuth>(request)),
                _ => new(0, ""),
            };
        }
        catch (SaveFailedException)
        {
            return AcceptWithNotice(RequestRejectedException.SaveFailed.Message);
        }
    });

    /// <summary>
    /// Accepts the login but shows a notice instead of a game server. Used when a new account can't be saved because the
    /// disk is full: an error would look like a network problem.
    /// </summary>
    private static LoginResponseHttpDataFormat<object> AcceptWithNotice(string notice) =>
        new(0, new AuthResult { auth = AcceptedResult, loginwaylay = true, loginWaylayNotice = notice });

    private static T ParseRequest<T>(LoginRequestHttpDataFormat request)
        where T : new() => Orv.JsonHelper.FromJson<T>(request.data) ?? new T();

    private static LoginResponseHttpDataFormat<object> LogIn(LoginSiteSettings settings, C2SAuth request) =>
        CreateAuthResult(settings, request.accountName, request.accountName.Length > 0 && request.password.Length > 0
            ? settings.Game?.Accounts.LogIn(request.accountName, request.password)
            : null, request.accountName);

    /// <summary>Logs in a user of the publisher's platform, whose token must match.</summary>
    private static LoginResponseHttpDataFormat<object> LogIn(LoginSiteSettings settings, C2SSDKAuth request) => CreateAuthResult(
        settings,
        request.userId,
        request.token.Length > 0 && settings.PlatformTokens.GetValueOrDefault(request.userId) == request.token
            ? settings.Game?.Accounts.LogIn($"platform:{request.userId}")
            : null);

    /// <param name="chosenName">Name chosen by the player; "" if it is a generated one.</param>
    private static LoginResponseHttpDataFormat<object> CreateAuthResult(
        LoginSiteSettings settings, string name, long? accountId, string chosenName = "")
    {
        var result = new AuthResult { accountName = name };
        if (settings.RejectsPasswords || accountId is not { } id || settings.Game is not { } game)
        {
            return new(WrongPassword, result);
        }

        result.accountId = id;
        result.auth = settings.RejectsLogins ? RejectedResult : AcceptedResult;
        result.accountBan = settings.BansAccounts;
        result.loginwaylay = settings.BlockingNotice.Length > 0;
        result.loginWaylayNotice = settings.BlockingNotice;
        if (!settings.RejectsLogins && !settings.BansAccounts && !result.loginwaylay && !settings.OmitsServer)
        {
            if (!settings.OmitsToken)
            {
                game.RunUnderLock(() => result.token = game.Players.CreateLoginToken(id, chosenName));
            }

            result.loginNodeId = 1;
            result.optimalApp = new AppInfo
            {
                host = IPAddress.Loopback.ToString(), port = game.Port, serverTime = GameServer.Now,
            };
        }

        return new(0, result);
    }
}
