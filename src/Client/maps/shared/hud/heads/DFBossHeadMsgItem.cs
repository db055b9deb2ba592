/*
 * Shows a boss's level, name, icon, status and hit points, and keeps them current through map
 * events that are filtered by entity id. Changes of hit points run as a tween on the stacked bar.
 * For Reprisal bosses, DFleetManager is told when such a tween begins and when it stops, so each
 * path that ends the animation for good has to report it.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Label above a boss, with several stacked health bars.</summary>
public sealed class DFBossHeadMsgItem : FleetLabel
{
    private const float Seconds = 5f;

    /// <summary>Duration of the health bar's animation for Reprisal bosses, which have far more hit points.</summary>
    private const float ReprisalAnimationSeconds = 8f;

    private readonly bool isReprisalBoss;
    private readonly TextCus? m_textLv;
    private readonly ImageCus? m_imageStatus;
    private readonly NamedSpriteImage m_imgIcon;
    private readonly StackedHealthBar healthBar;
    private Tween? m_fleetHpTween;

    public DFBossHeadMsgItem(SceneObject rootGO, DFleet ownerFleet) : base(rootGO, ownerFleet)
    {
        isReprisalBoss = ownerFleet.IsReprisalBoss;
        var widgets = rootGO.GetComponent<UIReference>();
        m_textLv = widgets.Find<TextCus>("TextLv");
        m_imageStatus = widgets.Find<ImageCus>("IconInfo");
        healthBar = new StackedHealthBar(widgets, ownerFleet.GetCurHp());
        widgets.Find<TextCus>("TextName")?.text = DFNameComp.NameOfGuard(ownerFleet);
        widgets.Find<ImageCus>("ImgKeyMonster")?.Enabled = true;
        widgets.Find<ImageCus>("ImgPlayerFrame")?.Enabled = true;
        m_imgIcon = new NamedSpriteImage(widgets.Find<ImageCus>("ImgPlayerIcon"));
        m_imgIcon.ShowIcon(ownerFleet.NpcConfig?.icon);
        m_imageStatus?.Owner.Active = !isReprisalBoss;
        // Passing the label's own id gets through the handlers' filter, so they also set the
        // initial state.
        SetLevel(OwnerEI);
        CheckStatus(OwnerEI);
        SetGoActive(true);
        AddOrRemoveListeners(isAdd: true);
    }

    public override void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        m_imgIcon.Destroy();
        EngineObject.Destroy(m_rootGo);
        // A tween that has completed has already reported through OnComplete, so only a running
        // one is reported here.
        if (m_fleetHpTween is { IsAlive: true })
        {
            // A destroyed boss waits for this before it explodes.
            m_fleetHpTween.Kill();
            NotifyBarStopped();
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        MapEvents.FleetLevelChanged.Listen(SetLevel, isAdd);
        MapEvents.FleetStatusChanged.Listen(CheckStatus, isAdd);
        MapEvents.FleetHpChanged.Listen(AnimateHp, isAdd);
    }

    private void SetLevel(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_textLv?.Write($"{m_ownerDF.m_dungeonFleet?.level ?? 0}");
        }
    }

    private void CheckStatus(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_imageStatus?.SwapSpriteByIndex(DFNameComp.GetStatusIconIndex(m_ownerDF.m_fleetStatus));
        }
    }

    /// <summary>
    /// Skips hidden labels and unchanged values. A change that arrives while the label is hidden
    /// leaves the bar at its old value, from which the next animation starts.
    /// </summary>
    private void AnimateHp(int entityId)
    {
        if (entityId != OwnerEI || !m_visible || m_ownerDF.GetCurHp() is var hp && hp == healthBar.m_shownHp)
        {
            return;
        }

        // The new tween starts at the value shown now, not at the old target. If a bar on its way
        // from 8000 to 5000 has reached 6500 when the hit points drop to 4000, it runs from 6500
        // to 4000 over the full duration.
        m_fleetHpTween?.Kill();
        m_fleetHpTween =
            Tweens.To(() => healthBar.m_shownHp, healthBar.SetHp, hp, isReprisalBoss ? ReprisalAnimationSeconds : Seconds)
            .OnComplete(NotifyBarStopped);
        if (isReprisalBoss)
        {
            DFleetManager.Instance.OnReprisalBossHPTweenBegin(OwnerEI);
        }
    }

    private void NotifyBarStopped()
    {
        if (isReprisalBoss)
        {
            DFleetManager.Instance.OnReprisalBossHPTweenCompelet(OwnerEI);
        }
    }
}
