using FleetEngine;

namespace FleetClient;

/// <summary>For the main artillery: the ship turns to where it will fire while a finger holds the button.</summary>
public sealed class OCSType1SkillBtn : OCSBaseSkillBtn
{
    /// <summary>Seconds. The ship gives up aiming by itself unless it is told again.</summary>
    private const float AimAgain = 2f;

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
            m_tw?.StartForeverTimer(false, nameof(OCSType1SkillBtn), AimAgain);
        }
    }

    protected override void OnCancel()
    {
        OwnerSP.EnterFightMainArtillerySS(false);
        m_tw?.Stop();
    }

    /// <summary>The ship shows its course by itself.</summary>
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
