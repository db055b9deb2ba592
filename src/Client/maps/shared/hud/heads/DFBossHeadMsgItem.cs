using FleetEngine;

namespace FleetClient;

/// <summary>Label above a boss, with several stacked health bars.</summary>
public sealed class DFBossHeadMsgItem : FleetHead
{
    private const float Seconds = 5f;

    /// <summary>Duration of the health bar's animation for Reprisal bosses, which have far more hit points.</summary>
    private const float ReprisalSeconds = 8f;

    private readonly bool isReprisalBoss;
    private readonly TextCus? m_textLv;
    private readonly ImageCus? m_imageStatus;
    private readonly FollowPicture m_imgIcon;
    private readonly BossBars bars;
    private Tween? m_fleetHpTween;

    public DFBossHeadMsgItem(SceneObject rootGO, DFleet ownerDF) : base(rootGO, ownerDF)
    {
        isReprisalBoss = ownerDF.IsReprisalBoss;
        var widgets = rootGO.GetComponent<UIReference>();
        m_textLv = widgets.Need<TextCus>("TextLv");
        m_imageStatus = widgets.Need<ImageCus>("IconInfo");
        bars = new BossBars(widgets, ownerDF.GetCurHp());
        widgets.Need<TextCus>("TextName")?.text = DFNameComp.NameOfGuard(ownerDF);
        widgets.Need<ImageCus>("ImgKeyMonster")?.Enabled = true;
        widgets.Need<ImageCus>("ImgPlayerFrame")?.Enabled = true;
        m_imgIcon = new FollowPicture(widgets.Need<ImageCus>("ImgPlayerIcon"));
        m_imgIcon.Show(ownerDF.BossRow?.icon);
        m_imageStatus?.Owner.Active = !isReprisalBoss;
        SetLevel(OwnerEI);
        CheckStatus(OwnerEI);
        SetGoActive(true);
        Listen(isAdd: true);
    }

    public override void Destroy()
    {
        Listen(isAdd: false);
        m_imgIcon.Destroy();
        EngineObject.Destroy(m_rootGo);
        if (m_fleetHpTween is { IsAlive: true })
        {
            // A destroyed boss waits for this before it explodes.
            m_fleetHpTween.Kill();
            TellBarRests();
        }
    }

    private void Listen(bool isAdd)
    {
        MapEvents.FleetLevelChanged.Listen(SetLevel, isAdd);
        MapEvents.FleetStatusChanged.Listen(CheckStatus, isAdd);
        MapEvents.FleetPointsChanged.Listen(PlayHp, isAdd);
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
            m_imageStatus?.SwapSpriteByIndex(DFNameComp.SignOf(m_ownerDF.m_fleetStatus));
        }
    }

    private void PlayHp(int entityId)
    {
        if (entityId != OwnerEI || !m_visible || m_ownerDF.GetCurHp() is var hp && hp == bars.m_lastCurHP)
        {
            return;
        }

        m_fleetHpTween?.Kill();
        m_fleetHpTween = Tweens.To(() => bars.m_lastCurHP, bars.Show, hp, isReprisalBoss ? ReprisalSeconds : Seconds)
            .OnComplete(TellBarRests);
        if (isReprisalBoss)
        {
            DFleetManager.Instance.OnReprisalBossHPTweenBegin(OwnerEI);
        }
    }

    private void TellBarRests()
    {
        if (isReprisalBoss)
        {
            DFleetManager.Instance.OnReprisalBossHPTweenCompelet(OwnerEI);
        }
    }
}
