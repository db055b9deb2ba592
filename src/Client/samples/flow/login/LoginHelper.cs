using Orv.EventType;

namespace Orv;

/// <summary>
/// Login of the sample game: the login server checks name and password and returns a key, with which the client logs in at
/// the gate server. A zone without a <see cref="SessionHost"/> needs no login.
/// </summary>
public static class LoginHelper
{
    /// <summary>Timeout for server replies in milliseconds.</summary>
    private const int Patience = 10_000;

    /// <summary>Logs in and raises <see cref="LoginFinish"/> on success.</summary>
    /// <returns>Reason why the login failed; null on success. Errors are also logged.</returns>
    public static async OrvTask<string?> Login(Scene zoneScene, string address, string account, string password)
    {
        var line = zoneScene.GetOrAddComponent<GateLineComponent>();
        line.Open = () => Connect(zoneScene, address, account, password);
        var refusal = await line.TryOpen();
        if (refusal is null)
        {
            Game.EventSystem.Publish(new LoginFinish { zoneScene = zoneScene });
        }

        return refusal;
    }

    private static async OrvTask<string?> Connect(Scene zoneScene, string address, string account, string password)
    {
        if (zoneScene.GetComponent<SessionHost>() is not { } line)
        {
            return null;
        }

        R2C_Login pass;
        using (var login = line.Connect(address))
        {
            pass = await login.Ask<R2C_Login>(new C2R_Login { Account = account, Password = password });
        }

        if (pass.Error != 0)
        {
            return Explain(pass);
        }

        var gate = line.Connect(pass.Address ?? "");
        try
        {
            var answer = await gate.Ask<G2C_LoginGate>(new C2G_LoginGate { Key = pass.Key, GateId = pass.GateId });
            if (answer.Error != 0)
            {
                gate.Dispose();
                return Explain(answer);
            }
        }
        catch
        {
            gate.Dispose();
            throw;
        }

        gate.AddComponent<PingComponent>();
        gate.AddComponent<SessionIdleCheckerComponent, int>(NetThreadComponent.checkInteral);
        gate.AddComponent<SessionCallbackComponent>().DisposeCallback = ended => GateLineComponentSystem.OnEnd(zoneScene, ended);
        var own = zoneScene.GetOrAddComponent<SessionComponent>();
        var before = own.Session;
        own.Session = gate;
        before?.Dispose();
        return null;
    }

    /// <summary>
    /// Sends a request with a timeout. After the timeout, returns a reply with <see cref="ErrorCore.ERR_Cancel"/>.
    /// </summary>
    internal static async OrvTask<T> Ask<T>(this Session session, IRequest request)
        where T : class, IResponse
    {
        var token = new OrvCancellationToken();
        token.CancelAfter(Patience).Coroutine();
        return (T)await session.Call(request, token);
    }

    /// <summary>Returns the error message of a reply for the player.</summary>
    internal static string Explain(IResponse answer) =>
        answer.Error == ErrorCore.ERR_Cancel ? SampleNotices.Silence : answer.Message ?? $"{answer.Error}";
}
