using FleetEngine;

namespace FleetClient;

/// <summary>Button for main artillery. While it is held, the ship turns to its firing direction.</summary>
public sealed class OCSType1SkillBtn : OCSBaseSkillBtn
{
    /// <summary>Seconds between aim commands. The ship stops aiming if the command isn't repeated.</summary>
    private const float AimInterval = 2f;

    private BattleTimerWraper? m_tw;

    public override void Destroy()
    {
        if (m_tw is not null)
        {
            BattleTimerWraperPool.Instance.Release(m_tw);
            m_tw = null;
        }

        base.Destroy();
    }

    protected override void Construction(Transform? parent)
    {
        base.Construction(parent);
        m_tw = BattleTimerWraperPool.Instance.Get(TWCB);
    }

    protected override void PointerDownCB()
    {
        if (OwnerSP.CanTriggerDevice(isShowMsg: true) && CanTrigger())
        {
            OwnerSP.EnterFightMainArtillerySS(true);
            m_tw?.StartForeverTimer(false, nameof(OCSType1SkillBtn), AimInterval);
        }
    }

    protected override void OnCancel()
    {
        m_tw?.Stop();
        if (!OwnerSP.IsShootingMainArtillery)
        {
            OwnerSP.EnterFightMainArtillerySS(false);
        }
    }

    /// <summary>Does nothing: the ship shows its firing line itself.</summary>
    protected override void ShowHints()
    {
    }

    private void TWCB(bool isOver)
    {
        if (IsLongPress)
        {
            OwnerSP.EnterFightMainArtillerySS(true);
        }
        else
        {
            m_tw?.Stop();
        }
    }
}
