using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// The sample game over the framework's own network. The first one on a machine brings the servers along, all others
/// join, and one of them takes over when the first is closed. Without a window it plays by itself.
/// </summary>
/// <param name="line">What it talks over: "tcp" or "ws".</param>
internal sealed class SampleRoom(string line) : IRoom
{
    private const string Accounts = "accounts";

    private WorldBeside? servers;
    private WorldStandIn? standIn;

    public string Scene => "Sample";

    public void Begin(EngineHost engine, string shared)
    {
        var accounts = Path.Combine(shared, Accounts);
        servers = WorldBeside.Open(accounts);
        standIn = servers is null ? new WorldStandIn(accounts, () => engine.MainThread.Post(SampleGame.ComeBack)) : null;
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
        standIn?.Dispose();
    }
}
