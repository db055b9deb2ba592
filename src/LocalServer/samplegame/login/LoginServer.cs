using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// Login server: checks the password and returns the address of the gate server with a one-time key. Each session can log in
/// once.
/// </summary>
internal sealed class LoginServer : Entity, IAwake<AccountRegistry, Gate>
{
    private static readonly Type[] loginMessages = [typeof(C2R_Login)];

    /// <summary>
    /// Limits simultaneous password checks to half of the processor cores, because they are slow by design.
    /// </summary>
    private static readonly SemaphoreSlim passwordChecks = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>Address of the gate server for each network service of the login server.</summary>
    private readonly Dictionary<SessionHost, string> gateAddresses = [];
    private AccountRegistry accounts = null!;
    private Gate gate = null!;

    public void Listen(AService service, string gateAddress)
    {
        var host = AddChild<SessionHost, AService, int>(
            service, SessionStreamDispatcherType.SessionStreamDispatcherServerOuter);
        gateAddresses.Add(host, gateAddress);
        host.Accepted += static session =>
        {
            session.AddComponent<SessionPermissions>().AllowedMessages = loginMessages;
            session.AddComponent<SessionAcceptTimeoutComponent>();
        };
    }

    public async OrvTask<R2C_Login> LogIn(Session session, C2R_Login message)
    {
        // Allow one attempt per session, because checking a password costs the server much more than the client.
        session.GetComponent<SessionPermissions>()!.AllowedMessages = [];
        var (name, password) = (message.Account ?? "", message.Password ?? "");
        if (string.IsNullOrWhiteSpace(name) || password.Length == 0)
        {
            return CreateRejection(PlayerLanguage.CombineLanguages("请输入名字和密码。", "Please enter a name and a password."));
        }

        // Remove the timeout: from now on, the client is waiting for the server.
        var gateAddress = gateAddresses[session.GetParent<SessionHost>()!];
        session.RemoveComponent<SessionAcceptTimeoutComponent>();
        try
        {
            return await Check(name, password) is { } playerId
                ? new R2C_Login { Address = gateAddress, Key = gate.Keys.CreateKey(playerId), GateId = gate.Id }
                : CreateRejection(
                    PlayerLanguage.CombineLanguages("名字和密码不符。", "This password doesn't belong to this name."));
        }
        catch (SaveFailedException)
        {
            return CreateRejection(PlayerLanguage.CombineLanguages(
                RequestRejectedException.SaveFailed.Message, "Your progress can't be saved. Please check the disk."));
        }
        finally
        {
            if (!session.IsDisposed)
            {
                session.AddComponent<SessionAcceptTimeoutComponent>();
            }
        }
    }

    internal void Awake(AccountRegistry accounts, Gate gate) => (this.accounts, this.gate) = (accounts, gate);

    /// <summary>Checks a password on a separate thread, to keep the thread pool free for network traffic.</summary>
    private async Task<long?> Check(string name, string password)
    {
        await passwordChecks.WaitAsync();
        try
        {
            return await Task.Factory.StartNew(
                () => accounts.LogIn(name, password), CancellationToken.None, TaskCreationOptions.LongRunning,
                TaskScheduler.Default);
        }
        finally
        {
            passwordChecks.Release();
        }
    }

    private static R2C_Login CreateRejection(string reason) => new() { Error = RejectedRequest.ErrorCode, Message = reason };
}

internal sealed class LoginServerAwakeSystem : AwakeSystem<LoginServer, AccountRegistry, Gate>
{
    protected override void Awake(LoginServer self, AccountRegistry accounts, Gate gate) => self.Awake(accounts, gate);
}
