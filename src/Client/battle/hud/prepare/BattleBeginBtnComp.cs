using FleetEngine;
using PB;
using UITweening;

namespace FleetClient;

/// <summary>The button that begins the fight. It slides in from the edge and out again.</summary>
public sealed class BattleBeginBtnComp
{
    private readonly ButtonCus? btnBegin;
    private readonly TextCus? btnBeginText;
    private readonly UITweenPosition? slide;

    public BattleBeginBtnComp(UIReference? uiRef)
    {
        btnBegin = uiRef.Need<ButtonCus>("BtnBegin");
        btnBeginText = uiRef.Need<TextCus>("BtnBeginText");
        slide = uiRef?.GetComponent<UITweenPosition>();
        btnBegin?.Clicked += ProcessorManager.Instance.PreparedEnd;

        // Scripts of a lesson say themselves when the fight begins.
        uiRef.Need<UiRect>("BattleBeginBtnMask")?.Owner.Active = BattleGuideManager.Instance.IsGuide();
    }

    /// <summary>Where several players prepare, the button first tells that this one is ready.</summary>
    public void SetBeginText()
    {
        var isShared = BattleRDataManager.Instance.GetFightType() is FightType.Arena or FightType.Multiverse;
        btnBeginText?.Text = LanguageManager.Instance.GetText(
            !isShared ? TextIdDefine.Id_PreparePanel_Text_1
            : BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Readied) ? TextIdDefine.Id_PreparePanel_Text_0
            : TextIdDefine.Id_PreparePanel_Text_2);
    }

    public bool IsPlayingBattleBeginBtnUITweenPosition() => slide?.IsPlaying == true;

    public void PlayForwardBattleBeginBtnUITweenPosition()
    {
        if (!IsPlayingBattleBeginBtnUITweenPosition())
        {
            slide?.PlayForward();
        }
    }

    public void PlayReverseBattleBeginBtnUITweenPosition()
    {
        if (!IsPlayingBattleBeginBtnUITweenPosition())
        {
            slide?.PlayReverse();
        }
    }

    public void Destroy() => btnBegin?.Clicked -= ProcessorManager.Instance.PreparedEnd;
}
