using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// What a word opens in place of the game: a scene of its own, without login and servers. The components in the scene do
/// all else.
/// </summary>
internal interface IDeveloperMode : IDisposable
{
    /// <summary>The first scene, by its name in <c>content/package</c>.</summary>
    string Scene { get; }

    /// <summary>Told when the engine is ready and before the scene is built.</summary>
    /// <param name="engine">Has folders for this game alone.</param>
    /// <param name="shared">A folder for all rooms that are open at the same time.</param>
    void Begin(EngineHost engine, string shared);
}
