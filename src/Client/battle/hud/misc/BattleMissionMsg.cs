using FleetEngine;

namespace FleetClient;

/// <summary>
/// Mission text with a typing animation. Hidden until the mission banner has disappeared or a script allows it.
/// </summary>
public sealed class BattleMissionMsg
{
    private const float Duration = 1f;

    private readonly TextCus? missionMsg;
    private Tween? typingTween;
    private bool canShowText;
    private string? shownMission;

    public BattleMissionMsg(TextCus? missionMsg)
    {
        this.missionMsg = missionMsg;
        AddOrRemoveListeners(isAdd: true);
        OnBattleTaskRefreshMsg();
    }

    /// <summary>Allows the text to be shown, and shows it.</summary>
    public void CanPlayDT()
    {
        canShowText = true;
        OnBattleTaskRefreshMsg();
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        typingTween?.Kill();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.MissionsChanged.Listen(OnBattleTaskRefreshMsg, isAdd);
        BattleEvents.MissionTextAllowed.Listen(CanPlayDT, isAdd);
    }

    private void OnBattleTaskRefreshMsg()
    {
        missionMsg?.Owner.Active = canShowText;
        var mission = BattleMissionManager.Instance.GetBattleMissionDescription();
        if (canShowText && mission != shownMission) // missions also change their progress, and when the battle is decided
        {
            shownMission = mission;
            typingTween?.Kill();
            missionMsg?.text = "";
            typingTween = missionMsg?.TypeTo(mission, Duration);
        }
    }
}
