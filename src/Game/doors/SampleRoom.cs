using FleetEngine;

namespace FleetClient.Game;

/// <summary>The sample game over the framework's own network.</summary>
/// <param name="line">What it talks over: "tcp" or "ws".</param>
internal sealed class SampleRoom(string line) : IRoom
{
    public string Scene => "Sample";

    public void Begin(EngineHost engine) => EngineLog.Info($"The sample game talks over {line}.");

    public void Dispose()
    {
    }
}
