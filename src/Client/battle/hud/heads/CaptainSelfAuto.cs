/*
 * Keeps the icon in step with the ship's automatic mode through two battle events. A state change
 * hides the icon and evaluates it again, while a change of the automatic mode updates it directly.
 * Destroy removes both listeners.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Icon above friendly ships that use their tactical devices automatically.</summary>
public sealed class CaptainSelfAuto
{
    private readonly Spaceship ownerSP;
    private readonly SceneObject? autoIcon;

    public CaptainSelfAuto(Spaceship ownerSP, SceneObject? rootGo)
    {
        (this.ownerSP, autoIcon) = (ownerSP, rootGo);
        AddOrRemoveListeners(isAdd: true);
        InitRoot();
    }

    public void Destroy() => AddOrRemoveListeners(isAdd: false);

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.AutomaticDevicesChanged.Listen(OnSpAutoChangge, isAdd);
        BattleEvents.StateChanged.Listen(InitRoot, isAdd);
    }

    private void OnSpAutoChangge()
    {
        // For ships of other camps the icon is left as it is, hidden by InitRoot.
        if (ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            autoIcon?.Active = ownerSP.GetIsAutoTriggerTacticalDevice();
        }
    }

    /// <summary>The icon is hidden before the fight and during the opening camera path.</summary>
    private void InitRoot()
    {
        // Hiding comes first, so that the icon stays hidden if a condition below fails or the ship
        // belongs to another camp.
        autoIcon?.Active = false;
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            && BattleCameraManager.Instance.BattleCameraStateType != BattleCameraStateTypeEnum.ExcuteCP)
        {
            OnSpAutoChangge();
        }
    }
}
