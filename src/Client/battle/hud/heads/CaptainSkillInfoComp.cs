using FleetEngine;

namespace FleetClient;

/// <summary>Banner with the captain's portrait and the name of the skill that was just triggered.</summary>
public sealed class CaptainSkillInfoComp
{
    /// <summary>Name of the animated object. Its second tween is delayed until the banner disappears.</summary>
    private const string Banner = "CaptainSkillInfoComp";

    private const int FadeOutTweenIndex = 1;

    private readonly Spaceship ownerSP;
    private readonly TextCus? textContent;
    private readonly UITweenGroupController? tweens;
    private readonly UIBindEffect? effect;
    private readonly ImageSpriteLoader icon;

    public CaptainSkillInfoComp(Spaceship ownerSP, UIReference? rootUIRef)
    {
        this.ownerSP = ownerSP;
        rootUIRef.Find<CanvasGroup>("CaptainCanvasGroup")?.Alpha = 0;
        textContent = rootUIRef.Find<TextCus>("TextContent");
        tweens = rootUIRef.Find<UITweenGroupController>("CaptainUITweenGC");
        effect = rootUIRef.Find<UIBindEffect>("UIBindEffect");
        icon = new ImageSpriteLoader(rootUIRef.Find<ImageCus>("CaptainIcon"));
        if (ownerSP.GetMainCaptainRdata()?.m_captainSkinTData is { } skin)
        {
            icon.ShowSprite(ResPathTypeEnum.IconCaptain, skin.m_skinFaceIconRN ?? "");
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

    /// <summary>Starts the animation. If it is already playing, it continues with the new text.</summary>
    private void StartTW()
    {
        if (tweens?.IsPlaying() == false)
        {
            tweens.InitFrom();
            tweens.SetDelayDuration(Banner, FadeOutTweenIndex, tweens.GetDelayDuration(Banner, FadeOutTweenIndex));
            tweens.PlayForward();
            effect?.PlayForward();
        }
    }
}
