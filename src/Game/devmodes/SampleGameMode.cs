using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// The sample game over the framework's own network. The first one on a machine brings the servers along, all others
/// join, and one of them takes over when the first is closed. Without a window it plays by itself.
/// </summary>
/// <param name="line">What it talks over: "tcp" or "ws".</param>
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
        takeover = servers is null ? new SampleServerTakeover(accounts, () => engine.MainThread.Post(SampleGame.ComeBack)) : null;
        var whose = servers is null ? "the servers of another one" : "servers of its own";
        EngineLog.Info($"The sample game talks over {line}, with {whose}.");
        SampleGame.OpenLine = () => line == "ws" ? new WService(ThreadSynchronizationContext.Instance)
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
