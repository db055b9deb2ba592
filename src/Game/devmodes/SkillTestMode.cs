using FleetEngine;

namespace FleetClient.Game;

/// <summary>Three ships on a grid, to try and change skills.</summary>
internal sealed class SkillTestMode : IDeveloperMode
{
    public string Scene => "SkillTest";

    public void Begin(EngineHost engine, string shared)
    {
    }

    public void Dispose()
    {
    }
}
