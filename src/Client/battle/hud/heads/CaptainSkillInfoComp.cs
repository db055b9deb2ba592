using FleetEngine;

namespace FleetClient;

/// <summary>A banner with the captain's face and the name of the skill that has just worked.</summary>
public sealed class CaptainSkillInfoComp
{
    /// <summary>The object whose second tweener waits before the banner goes.</summary>
    private const string Banner = "CaptainSkillInfoComp";

    private const int GoesAway = 1;

    private readonly Spaceship ownerSP;
    private readonly TextCus? textContent;
    private readonly UITweenGroupController? tweens;
    private readonly UIBindEffect? effect;
    private readonly LoadedSprite icon;

    public CaptainSkillInfoComp(Spaceship ownerSP, UIReference? rootUIRef)
    {
        this.ownerSP = ownerSP;
        rootUIRef.Need<CanvasGroup>("CaptainCanvasGroup")?.Alpha = 0;
        textContent = rootUIRef.Need<TextCus>("TextContent");
        tweens = rootUIRef.Need<UITweenGroupController>("CaptainUITweenGC");
        effect = rootUIRef.Need<UIBindEffect>("UIBindEffect");
        icon = new LoadedSprite(rootUIRef.Need<ImageCus>("CaptainIcon"));
        if (ownerSP.GetMainCaptainRdata()?.m_captainSkinTData is { } skin)
        {
            icon.Show(ResPathTypeEnum.IconCaptain, skin.m_skinFaceIconRN ?? "");
        }

        BattleEvents.CaptainSkill.Listen(OnTriggerCaptainSkill);
    }

    public void Destroy()
    {
        BattleEvents.CaptainSkill.Listen(OnTriggerCaptainSkill, isAdd: false);
        icon.Destroy();
    }

    private void OnTriggerCaptainSkill(int entityId, string content)
    {
        if (entityId == ownerSP.EntityId)
        {
            textContent?.Text = content;
            StartTW();
        }
    }

    /// <summary>A banner under way goes on with the new text.</summary>
    private void StartTW()
    {
        if (tweens?.IsPlaying() == false)
        {
            tweens.InitFrom();
            tweens.SetDelayDuration(Banner, GoesAway, tweens.GetDelayDuration(Banner, GoesAway));
            tweens.PlayForward();
            effect?.PlayForward();
        }
    }
}
