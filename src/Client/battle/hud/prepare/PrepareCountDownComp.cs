/*
 * Shows the remaining preparation seconds from 5 down to 0. Update polls the battle time, switches
 * the display on once the time is in that range, and writes and animates a number just when it
 * differs from the one shown.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Countdown of the last 5 seconds before a fight, with a scale animation for each number.</summary>
public sealed class PrepareCountDownComp
{
    private const int FirstNumber = 5;

    private readonly SceneObject? root;
    private readonly UITweenGroupController? uiTweenCtrl;
    private readonly TextCus? textCountDown;
    /// <summary>
    /// Stays true once set, so hiding the root does not start the countdown afresh.
    /// </summary>
    private bool isBeginCountDown;
    private int shownSeconds;

    public PrepareCountDownComp(UIReference? rootUIRef)
    {
        root = rootUIRef?.Owner;
        uiTweenCtrl = rootUIRef.Find<UITweenGroupController>("UITweenCtrl");
        textCountDown = rootUIRef.Find<TextCus>("TextCountDown");
        SetActive(false);
    }

    public void SetActive(bool isActive) => root?.Active = isActive;

    public void Update()
    {
        var remaining = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        if (!isBeginCountDown && remaining is >= 0 and <= FirstNumber)
        {
            isBeginCountDown = true;
            SetActive(true);
        }

        // Clamped after the start check, so a negative time cannot start the countdown but a
        // running one ends at 0. With readings 7, 5, 5, 4, -1 the text is written for 5, 4 and 0.
        remaining = Math.Max(remaining, 0);
        if (isBeginCountDown && remaining != shownSeconds)
        {
            shownSeconds = remaining;
            textCountDown?.Write($"{remaining}");
            uiTweenCtrl?.PlayForward();
        }
    }
}
