using Orv.EventType;

namespace Orv;

/// <summary>
/// Login of the sample game: the login server checks name and password and returns a key, with which the client logs in at
/// the gate server. A zone without a <see cref="SessionHost"/> needs no login.
/// </summary>
public static class LoginHelper
{
    /// <summary>Timeout for server replies in milliseconds.</summary>
    private const int ReplyTimeout = 10_000;

    /// <summary>Logs in and raises <see cref="LoginFinish"/> on success.</summary>
    /// <returns>Reason why the login failed; null on success. Errors are also logged.</returns>
    public static async OrvTask<string?> Login(Scene zoneScene, string address, string account, string password)
    {
        var gateConnection = zoneScene.GetOrAddComponent<GateConnectionComponent>();
        gateConnection.Open = () => Connect(zoneScene, address, account, password);
        var error = await gateConnection.TryConnect();
        if (error is null)
        {
            Game.EventSystem.Publish(new LoginFinish { zoneScene = zoneScene });
        }

        return error;
    }

    private static async OrvTask<string?> Connect(Scene zoneScene, string address, string account, string password)
    {
        if (zoneScene.GetComponent<SessionHost>() is not { } sessionHost)
        {
            return null;
        }

        R2C_Login loginReply;
        using (var loginSession = sessionHost.Connect(address))
        {
            loginReply = await loginSession.CallWithTimeout<R2C_Login>(new C2R_Login { Account = account, Password = password });
        }

        if (loginReply.Error != 0)
        {
            return GetErrorMessage(loginReply);
        }

        var gateSession = sessionHost.Connect(loginReply.Address ?? "");
        try
        {
            var reply = await gateSession.CallWithTimeout<G2C_LoginGate>(
                new C2G_LoginGate { Key = loginReply.Key, GateId = loginReply.GateId });
            if (reply.Error != 0)
            {
                gateSession.Dispose();
                return GetErrorMessage(reply);
            }
        }
        catch
        {
            gateSession.Dispose();
            throw;
        }

        gateSession.AddComponent<PingComponent>();
        gateSession.AddComponent<SessionIdleCheckerComponent, int>(NetThreadComponent.checkInteral);
        gateSession.AddComponent<SessionCallbackComponent>().DisposeCallback = session =>
            GateConnectionComponentSystem.OnDisconnected(zoneScene, session);
        var sessionComponent = zoneScene.GetOrAddComponent<SessionComponent>();
        var previousSession = sessionComponent.Session;
        sessionComponent.Session = gateSession;
        previousSession?.Dispose();
        return null;
    }

    /// <summary>
    /// Sends a request with a timeout. After the timeout, returns a reply with <see cref="ErrorCore.ERR_Cancel"/>.
    /// </summary>
    internal static async OrvTask<T> CallWithTimeout<T>(this Session session, IRequest request)
        where T : class, IResponse
    {
        var token = new OrvCancellationToken();
        token.CancelAfter(ReplyTimeout).Coroutine();
        return (T)await session.Call(request, token);
    }

    /// <summary>Returns the error message of a reply for the player.</summary>
    internal static string GetErrorMessage(IResponse reply) =>
        reply.Error == ErrorCore.ERR_Cancel ? SampleMessages.NoReply : reply.Message ?? $"{reply.Error}";
}
