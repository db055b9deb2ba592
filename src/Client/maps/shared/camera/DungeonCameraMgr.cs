using FleetEngine;

namespace FleetClient;

/// <summary>The camera over all maps but dungeons. Each map says how its camera is moved.</summary>
public sealed class DungeonCameraMgr : MapCameraManager<DungeonCameraMgr>
{
    protected override string[] CameraNames { get; } = ["BattleCamera", "SceneCamera_01"];

    protected override int CullingMask =>
        Define.LayerBinaryBattle | (1 << Define.LayerIntShield) | Define.LayerBinarySceneObject;

    protected override float LeastFar => 2000f;

    public void Init<TState>(Transform parentTran) where TState : BaseDungeonCameraState, new() =>
        Begin(parentTran, new TState());

    /// <summary>Takes the size of the map anew.</summary>
    public void ReInitMaxRadius() => m_baseDungeonCameraState?.ReInitMaxRadius();

    /// <summary>Whether the camera glides to a point.</summary>
    public bool IsMoving() => Player("")?.IsMoving ?? false;

    /// <summary>How much of the map is shown: 1 is the least.</summary>
    public int GetZoomStep() => Player("Zoom Step ")?.CurDivideStep ?? 1;
}
