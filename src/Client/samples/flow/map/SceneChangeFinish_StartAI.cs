using Orv.EventType;

namespace Orv;

/// <summary>Starts the AI of the player's ship and lets the camera follow it. Both end when the map changes.</summary>
public sealed class SceneChangeFinish_StartAI : AEvent<SceneChangeFinish>
{
    /// <summary>Group of rows in the AI table for player ships.</summary>
    private const int AiGroupId = 1;

    protected override void Run(SceneChangeFinish a)
    {
        a.currentScene.AddComponent<CameraComponent>().Unit = UnitHelper.GetMyUnitFromZoneScene(a.zoneScene);
        a.zoneScene.AddComponent<AIComponent, int>(AiGroupId);
    }
}
