using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Where the battle itself takes the camera.
public sealed partial class BattleCameraManager
{
    /// <summary>Flies a path from a place, then calls back.</summary>
    public void ChangeExcuteCPState(Vector3 targetPos, float dir, string cpRes, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(targetPos, dir, cpRes, finishCallBack);

    /// <summary>Flies a path that goes along with something.</summary>
    public void ChangeExcuteCPState(Transform target, string cpRes, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Play(target, cpRes, finishCallBack);

    /// <summary>Follows what a ship fires from a device.</summary>
    public void ChangeEncircleTargetBullet(int shipId, int deviceId, Action? finishCallBack) =>
        Enter<ExcuteCPBCS>(BattleCameraStateTypeEnum.ExcuteCP)?.Follow(shipId, deviceId, finishCallBack);

    /// <summary>Slows the time and circles what has decided the battle, then calls back.</summary>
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
