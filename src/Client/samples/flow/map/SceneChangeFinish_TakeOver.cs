using Orv.EventType;

namespace Orv;

/// <summary>
/// The player's ship begins to act by itself, and the camera goes with it. Every change of maps ends both.
/// </summary>
public sealed class SceneChangeFinish_TakeOver : AEvent<SceneChangeFinish>
{
    /// <summary>The rows of the table that the ships of players go by.</summary>
    private const int Ways = 1;

    protected override void Run(SceneChangeFinish a)
    {
        a.currentScene.AddComponent<CameraComponent>().Unit = UnitHelper.GetMyUnitFromZoneScene(a.zoneScene);
        a.zoneScene.AddComponent<AIComponent, int>(Ways);
    }
}
