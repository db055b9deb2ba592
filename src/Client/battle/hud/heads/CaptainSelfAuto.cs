using FleetEngine;

namespace FleetClient;

/// <summary>Marks a ship of ours that uses its tactical devices by itself.</summary>
public sealed class CaptainSelfAuto
{
    private readonly Spaceship ownerSP;
    private readonly SceneObject? root;

    public CaptainSelfAuto(Spaceship ownerSP, SceneObject? rootGo)
    {
        (this.ownerSP, root) = (ownerSP, rootGo);
        Listen(isAdd: true);
        InitRoot();
    }

    public void Destroy() => Listen(isAdd: false);

    private void Listen(bool isAdd)
    {
        BattleEvents.AutomaticDevicesChanged.Listen(OnSpAutoChangge, isAdd);
        BattleEvents.StateChanged.Listen(InitRoot, isAdd);
    }

    private void OnSpAutoChangge()
    {
        if (ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            root?.Active = ownerSP.GetIsAutoTriggerTacticalDevice();
        }
    }

    /// <summary>Before the fight, and while the camera flies into it, there are no marks.</summary>
    private void InitRoot()
    {
        root?.Active = false;
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            && BattleCameraManager.Instance.BattleCameraStateType != BattleCameraStateTypeEnum.ExcuteCP)
        {
            OnSpAutoChangge();
        }
    }
}
