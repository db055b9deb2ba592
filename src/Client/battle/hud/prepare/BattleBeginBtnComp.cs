using FleetEngine;
using PB;
using UITweening;

namespace FleetClient;

/// <summary>Button that starts the fight. Slides in and out at the edge of the screen.</summary>
public sealed class BattleBeginBtnComp
{
    private readonly ButtonCus? btnBegin;
    private readonly TextCus? btnBeginText;
    private readonly UITweenPosition? slideTween;

    public BattleBeginBtnComp(UIReference? uiRef)
    {
        btnBegin = uiRef.Find<ButtonCus>("BtnBegin");
        btnBeginText = uiRef.Find<TextCus>("BtnBeginText");
        slideTween = uiRef?.GetComponent<UITweenPosition>();
        btnBegin?.Clicked += ProcessorManager.Instance.PreparedEnd;

        // In tutorials, scripts start the fight, so the button is blocked.
        uiRef.Find<UiRect>("BattleBeginBtnMask")?.Owner.Active = BattleGuideManager.Instance.IsGuide();
    }

    /// <summary>
    /// In battles with several players, the button first reports this player as ready, and its text says so.
    /// </summary>
    public void SetBeginText()
    {
        var isMultiplayer = BattleRDataManager.Instance.GetFightType() is FightType.Arena or FightType.Multiverse;
        btnBeginText?.Text = LanguageManager.Instance.GetText(
            !isMultiplayer ? TextIdDefine.Id_PreparePanel_Text_1
            : BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Readied) ? TextIdDefine.Id_PreparePanel_Text_0
            : TextIdDefine.Id_PreparePanel_Text_2);
    }

    public bool IsPlayingBattleBeginBtnUITweenPosition() => slideTween?.IsPlaying == true;

    public void PlayForwardBattleBeginBtnUITweenPosition()
    {
        if (!IsPlayingBattleBeginBtnUITweenPosition())
        {
            slideTween?.PlayForward();
        }
    }

    public void PlayReverseBattleBeginBtnUITweenPosition()
    {
        if (!IsPlayingBattleBeginBtnUITweenPosition())
        {
            slideTween?.PlayReverse();
        }
    }

    public void Destroy() => btnBegin?.Clicked -= ProcessorManager.Instance.PreparedEnd;
}
