using FleetEngine;

namespace FleetClient;

/// <summary>Camera of all maps except dungeons. Each map chooses how it is controlled.</summary>
public sealed class DungeonCameraMgr : MapCameraManager<DungeonCameraMgr>
{
    protected override string[] CameraNames { get; } = ["BattleCamera", "SceneCamera_01"];

    protected override int CullingMask =>
        Define.LayerBinaryBattle | (1 << Define.LayerIntShield) | Define.LayerBinarySceneObject;

    protected override float MinFarDistance => 2000f;

    public void Init<TState>(Transform parentTran) where TState : BaseDungeonCameraState, new() =>
        Begin(parentTran, new TState());

    /// <summary>Updates the map's size.</summary>
    public void ReInitMaxRadius() => m_baseDungeonCameraState?.ReInitMaxRadius();

    /// <summary>True while the camera moves smoothly to a point.</summary>
    public bool IsMoving() => Player("")?.IsMoving ?? false;

    /// <summary>Zoom step: 1 is nearest, higher steps show more of the map.</summary>
    public int GetZoomStep() => Player("Zoom Step ")?.CurDivideStep ?? 1;
}
