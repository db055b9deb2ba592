using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// The sample game for the framework's own network layer. The first instance on a machine starts the servers and the others
/// join; if it closes, another one takes over. Plays automatically if there is no window.
/// </summary>
/// <param name="protocol">Transport protocol: "tcp" or "ws".</param>
internal sealed class SampleGameMode(string protocol) : IDeveloperMode
{
    private const string AccountsName = "accounts";

    private SampleServerHost? serverHost;
    private SampleServerTakeover? takeover;

    public string Scene => "Sample";

    public void Begin(EngineHost engine, string sharedFolder)
    {
        var accountsPath = Path.Combine(sharedFolder, AccountsName);
        serverHost = SampleServerHost.Open(accountsPath);
        takeover = serverHost is null
            ? new SampleServerTakeover(accountsPath, () => engine.MainThread.Post(SampleGame.ReturnPlayersToMap)) : null;
        var serverOwner = serverHost is null ? "the servers of another process" : "its own servers";
        EngineLog.Info($"The sample game uses {protocol} and {serverOwner}.");
        SampleGame.CreateService = () => protocol == "ws" ? new WService(ThreadSynchronizationContext.Instance)
            : new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);
        if (engine.Services.Input is HeadlessInput)
        {
            engine.AddSystem(FramePhase.Destruction, new SampleAutoPlayer().Update);
        }
    }

    public void Dispose()
    {
        serverHost?.Dispose();
        takeover?.Dispose();
    }
}
