using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Camera movements started by the battle.
public sealed partial class BattleCameraManager
{
    /// <summary>Plays a camera path at a fixed position and heading (degrees), then calls back.</summary>
    public void ChangeExcuteCPState(Vector3 targetPos, float dir, string cpRes, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(targetPos, dir, cpRes, finishCallBack);

    /// <summary>Plays a camera path that moves along with a target, then calls back.</summary>
    public void ChangeExcuteCPState(Transform target, string cpRes, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(target, cpRes, finishCallBack);

    /// <summary>Circles a ship until it fires the tracked shot, watches the shot, then calls back.</summary>
    public void ChangeEncircleTargetBullet(int shipId, int deviceId, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Follow(shipId, deviceId, finishCallBack);

    /// <summary>Slows down time and circles the unit that decided the battle, then calls back.</summary>
    public void ChangeBattleOverState(CombatUnit unit, Action<bool>? finishCallBack)
    {
        (m_cameraStateDic.GetValueOrDefault(BattleCameraStateTypeEnum.BattleOver) as BattleOverBCS)
            ?.SetTarget(unit, finishCallBack);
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
