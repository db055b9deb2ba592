using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// The sample game for the framework's own network layer. The first instance on a machine starts the servers and the others
/// join; if it closes, another one takes over. Plays automatically if there is no window.
/// </summary>
/// <param name="line">Transport protocol: "tcp" or "ws".</param>
internal sealed class SampleGameMode(string line) : IDeveloperMode
{
    private const string Accounts = "accounts";

    private SampleServerHost? servers;
    private SampleServerTakeover? takeover;

    public string Scene => "Sample";

    public void Begin(EngineHost engine, string shared)
    {
        var accounts = Path.Combine(shared, Accounts);
        servers = SampleServerHost.Open(accounts);
        takeover = servers is null ? new SampleServerTakeover(accounts, () => engine.MainThread.Post(SampleGame.ReturnPlayersToMap)) : null;
        var whose = servers is null ? "the servers of another process" : "its own servers";
        EngineLog.Info($"The sample game uses {line} and {whose}.");
        SampleGame.CreateService = () => line == "ws" ? new WService(ThreadSynchronizationContext.Instance)
            : new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);
        if (engine.Services.Input is HeadlessInput)
        {
            engine.AddSystem(FramePhase.Destruction, new SampleVisit().Step);
        }
    }

    public void Dispose()
    {
        servers?.Dispose();
        takeover?.Dispose();
    }
}
