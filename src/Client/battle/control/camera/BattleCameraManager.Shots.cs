using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Camera movements started by the battle.
public sealed partial class BattleCameraManager
{
    /// <summary>Plays a camera path at a fixed position and heading (degrees), then calls back.</summary>
    public void ChangeExcuteCPState(Vector3 targetPos, float heading, string pathName, Action? onFinished) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(targetPos, heading, pathName, onFinished);

    /// <summary>Plays a camera path that moves along with a target, then calls back.</summary>
    public void ChangeExcuteCPState(Transform target, string pathName, Action? onFinished) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(target, pathName, onFinished);

    /// <summary>Circles a ship until it fires the tracked shot, watches the shot, then calls back.</summary>
    public void ChangeEncircleTargetBullet(int shipId, int deviceId, Action? onFinished) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.FollowBullet(shipId, deviceId, onFinished);

    /// <summary>Slows down time and circles the unit that decided the battle, then calls back.</summary>
    public void ChangeBattleOverState(CombatUnit unit, Action<bool>? onFinished)
    {
        (m_cameraStateDic.GetValueOrDefault(BattleCameraStateTypeEnum.BattleOver) as BattleOverBCS)
            ?.SetTarget(unit, onFinished);
        ChangeCameraState(BattleCameraStateTypeEnum.BattleOver);
    }

    /// <summary>Slows down time and circles a position from this distance, then calls back.</summary>
    public void ChangeBattleOverState(Vector3 position, float distance, Action<bool>? onFinished)
    {
        (m_cameraStateDic.GetValueOrDefault(BattleCameraStateTypeEnum.BattleOver) as BattleOverBCS)
            ?.SetTarget(position, distance, onFinished);
        ChangeCameraState(BattleCameraStateTypeEnum.BattleOver);
    }

    public void ChangeFocusTargetState(CombatUnit unit)
    {
        (m_cameraStateDic.GetValueOrDefault(BattleCameraStateTypeEnum.FocusTarget) as FocusTargetBCS)?.SetTarget(unit);
        ChangeCameraState(BattleCameraStateTypeEnum.FocusTarget);
    }

    private T? Enter<T>(BattleCameraStateTypeEnum state) where T : BaseBattleCameraState
    {
        ChangeCameraState(state);
        return m_cameraState as T;
    }
}
