/*
 * Opens a mission banner at most once per instance, fades it out again and then calls onEnd.
 * Replaced missions, battle state changes and a closing dialog lead to Show, which chooses by
 * battle state. In Fighting, one sequence both opens and closes the banner; in Prepare only the
 * opening plays, and the later change to Fighting runs HideDT. The field isShown is never reset,
 * which is what prevents a second showing.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Banner with the mission text. Shown before the fight, it stays until the fight starts. Shown during the fight, it
/// disappears by itself.
/// </summary>
public sealed class BattleMissionTips
{
    private const float Duration = 1f;
    private const float ScaleDuration = 0.5f;

    /// <summary>
    /// Values of <see cref="BattleRData.m_taskTipshowtime"/>: the banner appears at once, or after a dialog has closed.
    /// </summary>
    private const int ShowImmediately = 0;
    private const int Dialog = 1;

    private readonly TextCus? textMissionDescription;
    private readonly CanvasGroup? imgMissionCG;
    private readonly Action onEnd;
    private Tween? sequence;
    private bool isShown;

    /// <summary>True if the banner stays until the fight starts.</summary>
    private bool staysUntilFight;

    /// <param name="ended">Called when the banner has disappeared.</param>
    public BattleMissionTips(UIReference? uiRef, Action ended)
    {
        textMissionDescription = uiRef.Find<TextCus>("TextMissionDescription");
        imgMissionCG = uiRef.Find<CanvasGroup>("ImgMissionCG");
        this.onEnd = ended;
        InitProp();
        AddOrRemoveListeners(isAdd: true);
        OnBattleTaskRefreshMsg();
    }

    /// <summary>
    /// Read anew on each event; without battle data the banner counts as immediate.
    /// </summary>
    private static int ShowTrigger => BattleRDataManager.Instance.m_battleRData?.m_taskTipshowtime ?? ShowImmediately;

    private static bool IsFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        sequence?.Kill();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.MissionsReplaced.Listen(OnBattleTaskRefreshMsg, isAdd);
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
        UIEvents.Closed.Listen(OnUIClose, isAdd);
    }

    private void OnBattleTaskRefreshMsg()
    {
        if (ShowTrigger == ShowImmediately)
        {
            Show();
        }
    }

    private void OnUIClose(int panelId, bool isIgnoreUI)
    {
        if (panelId == (int)PanelIdEnum.Dialog && ShowTrigger == Dialog)
        {
            Show();
        }
    }

    private void OnBattleStateChange()
    {
        // A Show outside Prepare and Fighting only sets the text, so each state change tries again
        // until the banner has opened. With the Dialog trigger this retry does nothing.
        if (!isShown)
        {
            OnBattleTaskRefreshMsg();
        }
        else if (staysUntilFight && IsFighting)
        {
            HideDT();
        }
    }

    private void Show()
    {
        // Set before the guard, so that replaced missions also update a banner that is already
        // open.
        textMissionDescription?.text = BattleMissionManager.Instance.GetBattleMissionDescription();
        if (isShown || imgMissionCG is not { } banner)
        {
            return;
        }

        if (IsFighting)
        {
            StartDT(banner);
        }
        else if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            ShowDT(banner);
            staysUntilFight = true;
        }
    }

    private void InitProp()
    {
        // Zero width at full height makes the banner unfold sideways.
        imgMissionCG?.Alpha = 0;
        imgMissionCG?.Transform.LocalScale = new Vector3(0, 1, 1);
    }

    private Sequence ShowDT(CanvasGroup banner)
    {
        isShown = true;
        sequence?.Kill();
        InitProp();
        var openingSequence = new Sequence()
            .Append(banner.FadeTo(1f, Duration)).Join(banner.Transform.ScaleTo(Vector3.One, ScaleDuration));
        sequence = openingSequence;
        return openingSequence;
    }

    /// <summary>
    /// Extends the sequence that ShowDT has stored, so Destroy can still kill all of it. Opening
    /// takes 1 s, with the scale done after 0.5 s, and fading another 1 s: onEnd runs about 2 s
    /// after the start.
    /// </summary>
    private void StartDT(CanvasGroup banner) =>
        ShowDT(banner).Append(banner.FadeTo(0f, Duration)).OnComplete(onEnd);

    private void HideDT()
    {
        staysUntilFight = false;
        // The fight may start while the opening still plays; both tweens would then write Alpha.
        sequence?.Kill();
        sequence = imgMissionCG?.FadeTo(0f, Duration).OnComplete(onEnd);
    }
}
