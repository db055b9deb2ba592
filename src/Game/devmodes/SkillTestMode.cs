using FleetEngine;

namespace FleetClient.Game;

/// <summary>Test scene for skills: three ships on a grid.</summary>
internal sealed class SkillTestMode : IDeveloperMode
{
    public string Scene => "SkillTest";

    public void Begin(EngineHost engine, string sharedFolder)
    {
    }

    public void Dispose()
    {
    }
}
