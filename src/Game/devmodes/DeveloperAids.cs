using FleetEngine;

namespace FleetClient.Game;

/// <summary>Adds the developer tools to a game or developer mode. Only called with the option <c>--develop</c>.</summary>
internal static class DeveloperAids
{
    /// <summary>Call when the engine is ready, before the first scene is loaded.</summary>
    public static void Begin(EngineHost engine)
    {
        var areToolsAdded = false;
        engine.AddSystem(FramePhase.Input, () =>
        {
            if (!areToolsAdded)
            {
                areToolsAdded = true;
                DeveloperTools.Add();
            }
        });
    }
}
