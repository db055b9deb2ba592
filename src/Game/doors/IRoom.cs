using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// What a word opens in place of the game: a scene of its own, without login and servers. The components in the scene do
/// all else.
/// </summary>
internal interface IRoom : IDisposable
{
    /// <summary>The first scene, by its name in <c>content/package</c>.</summary>
    string Scene { get; }

    /// <summary>Told when the engine is ready and before the scene is built.</summary>
    void Begin(EngineHost engine);
}
