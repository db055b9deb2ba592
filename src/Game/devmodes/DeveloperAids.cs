using FleetEngine;

namespace FleetClient.Game;

/// <summary>What <c>--develop</c> adds to a game or a room. Without the word nothing of it is made.</summary>
internal static class DeveloperAids
{
    /// <summary>To be called when the engine is ready and before the first scene is built.</summary>
    public static void Begin(EngineHost engine)
    {
        var isThere = false;
        engine.AddSystem(FramePhase.Input, () =>
        {
            if (!isThere)
            {
                isThere = true;
                DeveloperTools.Add();
            }
        });
    }
}
