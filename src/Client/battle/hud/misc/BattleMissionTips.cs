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
    private const int Nobody = 0;
    private const int Dialog = 1;

    private readonly TextCus? textMissionDescription;
    private readonly CanvasGroup? imgMissionCG;
    private readonly Action ended;
    private Tween? sequence;
    private bool isShown;

    /// <summary>True if the banner stays until the fight starts.</summary>
    private bool stays;

    /// <param name="ended">Called when the banner has disappeared.</param>
    public BattleMissionTips(UIReference? uiRef, Action ended)
    {
        textMissionDescription = uiRef.Need<TextCus>("TextMissionDescription");
        imgMissionCG = uiRef.Need<CanvasGroup>("ImgMissionCG");
        this.ended = ended;
        InitProp();
        Listen(isAdd: true);
        OnBattleTaskRefreshMsg();
    }

    private static int WaitsFor => BattleRDataManager.Instance.m_battleRData?.m_taskTipshowtime ?? Nobody;

    private static bool IsFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    public void Destroy()
    {
        Listen(isAdd: false);
        sequence?.Kill();
    }

    private void Listen(bool isAdd)
    {
        BattleEvents.MissionsReplaced.Listen(OnBattleTaskRefreshMsg, isAdd);
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
        UIEvents.Closed.Listen(OnUIClose, isAdd);
    }

    private void OnBattleTaskRefreshMsg()
    {
        if (WaitsFor == Nobody)
        {
            Show();
        }
    }

    private void OnUIClose(int pid, bool isIgnoreUI)
    {
        if (pid == (int)PanelIdEnum.Dialog && WaitsFor == Dialog)
        {
            Show();
        }
    }

    private void OnBattleStateChange()
    {
        if (!isShown)
        {
            OnBattleTaskRefreshMsg();
        }
        else if (stays && IsFighting)
        {
            HideDT();
        }
    }

    private void Show()
    {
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
            stays = true;
        }
    }

    private void InitProp()
    {
        imgMissionCG?.Alpha = 0;
        imgMissionCG?.Transform.LocalScale = new Vector3(0, 1, 1);
    }

    private Sequence ShowDT(CanvasGroup banner)
    {
        isShown = true;
        sequence?.Kill();
        InitProp();
        var coming = new Sequence()
            .Append(banner.FadeTo(1f, Duration)).Join(banner.Transform.ScaleTo(Vector3.One, ScaleDuration));
        sequence = coming;
        return coming;
    }

    private void StartDT(CanvasGroup banner) =>
        ShowDT(banner).Append(banner.FadeTo(0f, Duration)).OnComplete(ended);

    private void HideDT()
    {
        stays = false;
        sequence?.Kill();
        sequence = imgMissionCG?.FadeTo(0f, Duration).OnComplete(ended);
    }
}
