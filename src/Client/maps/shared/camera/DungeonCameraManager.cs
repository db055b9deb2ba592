using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Camera of dungeon maps.</summary>
public sealed class DungeonCameraManager : MapCameraManager<DungeonCameraManager>
{
    protected override string[] CameraNames { get; } = ["BattleCamera"];

    protected override int CullingMask =>
        Define.LayerBinaryBattle | (1 << Define.LayerIntShield) | Define.LayerBinaryFragment;

    public void Init(Transform parentTran) => Begin(parentTran, new PlayerOptDCS());

    /// <inheritdoc cref="PlayerOptDCS.Show"/>
    public void Show(List<Vector3> positions) => (Player("FocusPoint ") as PlayerOptDCS)?.Show(positions);

    /// <summary>Does nothing: this camera has only one state, so there is no wrong state to report.</summary>
    protected override void LogIgnoredCommand(string problem, DungeonCameraStateTypeEnum type)
    {
    }
}
