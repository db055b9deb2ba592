using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// A developer mode that starts instead of the game, without login and servers. Its scene contains components that do the
/// rest.
/// </summary>
internal interface IDeveloperMode : IDisposable
{
    /// <summary>Name of the first scene in <c>content/package</c>.</summary>
    string Scene { get; }

    /// <summary>Called when the engine is ready, before the scene is loaded.</summary>
    /// <param name="engine">Its folders belong to this game only.</param>
    /// <param name="sharedFolder">Folder that all developer modes running at the same time share.</param>
    void Begin(EngineHost engine, string sharedFolder);
}
