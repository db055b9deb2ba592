/*
 * Runs the preparation screen by passing updates to the start button, the ship handles and the
 * countdown. BattleStateChange shows the panel for fights with a preparation stage, and plays the
 * button's tween in reverse in states outside the preparation. The panel stays visible during that
 * tween, until Update finds the battle in Fighting and the tween finished. Update and LateUpdate
 * do nothing while the panel is hidden.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>UI of the preparation phase: placing ships and starting the fight.</summary>
public sealed class PreparePanel
{
    private readonly SceneObject? root;
    private readonly BattleBeginBtnComp battleBeginBtnComp;
    private readonly EmbattleUIComp embattleUIComp;
    private readonly PrepareCountDownComp prepareCountDownComp;
    /// <summary>
    /// Holds the last value given to ShowOrHide, so the updates can be skipped without asking root,
    /// which may be null.
    /// </summary>
    private bool isShown;

    public PreparePanel(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        battleBeginBtnComp = new BattleBeginBtnComp(uiRef.Find<UIReference>("BattleBeginCompUIRef"));
        embattleUIComp = new EmbattleUIComp(uiRef.Find<UIReference>("EmbattleUIRef"));
        prepareCountDownComp = new PrepareCountDownComp(uiRef.Find<UIReference>("PrepareCountDownUIRef"));
        ShowOrHide(false);
    }

    public void ShowOrHide(bool isShow)
    {
        isShown = isShow;
        root?.Active = isShow;
    }

    public void BattleStateChange()
    {
        var battle = BattleManager.Instance;
        if (!battle.IsInState(BattleManagerStateIdEnum.OpeningEnd) && !battle.IsInState(BattleManagerStateIdEnum.Prepare)
            && !battle.IsInState(BattleManagerStateIdEnum.Readied))
        {
            // Does not hide the panel here, as that would cut off the tween; Update hides it
            // later.
            PlayReverseBattleBeginBtnUITweenPosition();
        }
        else if (BattleRDataManager.Instance.GetFightType() is not (FightType.Guide or FightType.Test)
            && BattleUtil.HasPrepareStage(false))
        {
            // Reached in OpeningEnd, Prepare and Readied, so it may run several times for one
            // fight. Guide and Test fights do not get here.
            ShowOrHide(true);
            battleBeginBtnComp.SetBeginText();
            battleBeginBtnComp.PlayForwardBattleBeginBtnUITweenPosition();
        }
    }

    public void PlayReverseBattleBeginBtnUITweenPosition() =>
        battleBeginBtnComp.PlayReverseBattleBeginBtnUITweenPosition();

    public void Update()
    {
        if (!isShown)
        {
            return;
        }

        embattleUIComp.Update();
        prepareCountDownComp.Update();
        StartWhenTimeIsUp();
        // Checked just on frames where m_is16Frame is set, so the panel can stay a few frames
        // longer than the tween.
        if (FrameOptimizeManager.Instance.m_is16Frame && !battleBeginBtnComp.IsPlayingBattleBeginBtnUITweenPosition()
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            ShowOrHide(false);
        }
    }

    /// <summary>Positions the handles again after the camera has moved.</summary>
    public void LateUpdate()
    {
        if (isShown)
        {
            embattleUIComp.Update();
        }
    }

    public void Destroy()
    {
        // Makes later calls of Update and LateUpdate return before they reach the destroyed parts.
        isShown = false;
        battleBeginBtnComp.Destroy();
        embattleUIComp.Destroy();
    }

    /// <summary>Starts an offline fight when the preparation time is over. Online, the game server does this.</summary>
    private static void StartWhenTimeIsUp()
    {
        // Update calls this repeatedly, and the Prepare check ends the calls to PreparedEnd once
        // the battle has moved on. Missing battle data compares unequal to OffLine, so nothing is
        // started then.
        if (BattleTimeManager.Instance.GetPrepareRemainTimeInt() <= 0
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare)
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType == BattleNetTypeEnum.OffLine)
        {
            ProcessorManager.Instance.PreparedEnd();
        }
    }
}
