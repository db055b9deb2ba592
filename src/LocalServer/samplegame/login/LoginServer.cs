using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The first server that a client talks to, once a session: it checks the password and names the gate, with a key that
/// opens it.
/// </summary>
internal sealed class LoginServer : Entity, IAwake<Accounts, Gate>
{
    private static readonly Type[] forStrangers = [typeof(C2R_Login)];

    /// <summary>Passwords take long to check. However many come at once, others keep half of the machine.</summary>
    private static readonly SemaphoreSlim checks = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>Where those who come over each line find the gate.</summary>
    private readonly Dictionary<SessionHost, string> gates = [];
    private Accounts accounts = null!;
    private Gate gate = null!;

    public void Listen(AService service, string gateAddress)
    {
        var host = AddChild<SessionHost, AService, int>(
            service, SessionStreamDispatcherType.SessionStreamDispatcherServerOuter);
        gates.Add(host, gateAddress);
        host.Accepted += static session =>
        {
            session.AddComponent<SessionRights>().Allowed = forStrangers;
            session.AddComponent<SessionAcceptTimeoutComponent>();
        };
    }

    public async OrvTask<R2C_Login> LogIn(Session session, C2R_Login message)
    {
        // One try a session: each costs the server far more than whoever asks.
        session.GetComponent<SessionRights>()!.Allowed = [];
        var (name, password) = (message.Account ?? "", message.Password ?? "");
        if (string.IsNullOrWhiteSpace(name) || password.Length == 0)
        {
            return Refuse(PlayersLanguage.Both("请输入名字和密码。", "Please enter a name and a password."));
        }

        // From now on it is the server that takes its time.
        var address = gates[session.GetParent<SessionHost>()!];
        session.RemoveComponent<SessionAcceptTimeoutComponent>();
        try
        {
            return await Check(name, password) is { } player
                ? new R2C_Login { Address = address, Key = gate.Keys.Make(player), GateId = gate.Id }
                : Refuse(PlayersLanguage.Both("名字和密码不符。", "This password doesn't belong to this name."));
        }
        catch (NotStoredException)
        {
            return Refuse(PlayersLanguage.Both(
                RequestRejectedException.NotStored.Message, "Your progress can't be saved. Please check the disk."));
        }
        finally
        {
            if (!session.IsDisposed)
            {
                session.AddComponent<SessionAcceptTimeoutComponent>();
            }
        }
    }

    internal void Awake(Accounts accounts, Gate gate) => (this.accounts, this.gate) = (accounts, gate);

    /// <summary>On a thread of its own, as the shared ones have to bring what players send.</summary>
    private async Task<long?> Check(string name, string password)
    {
        await checks.WaitAsync();
        try
        {
            return await Task.Factory.StartNew(
                () => accounts.Enter(name, password), CancellationToken.None, TaskCreationOptions.LongRunning,
                TaskScheduler.Default);
        }
        finally
        {
            checks.Release();
        }
    }

    private static R2C_Login Refuse(string why) => new() { Error = Refusals.Code, Message = why };
}

internal sealed class LoginServerAwakeSystem : AwakeSystem<LoginServer, Accounts, Gate>
{
    protected override void Awake(LoginServer self, Accounts accounts, Gate gate) => self.Awake(accounts, gate);
}
