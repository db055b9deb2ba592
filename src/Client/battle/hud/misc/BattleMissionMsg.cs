using FleetEngine;

namespace FleetClient;

/// <summary>
/// Mission text with a typing animation. Hidden until the mission banner has disappeared or a script allows it.
/// </summary>
public sealed class BattleMissionMsg
{
    private const float Duration = 1f;

    private readonly TextCus? missionMsg;
    private Tween? typing;
    private bool canPlay;
    private string? shown;

    public BattleMissionMsg(TextCus? missionMsg)
    {
        this.missionMsg = missionMsg;
        Listen(isAdd: true);
        OnBattleTaskRefreshMsg();
    }

    /// <summary>Allows the text to be shown, and shows it.</summary>
    public void CanPlayDT()
    {
        canPlay = true;
        OnBattleTaskRefreshMsg();
    }

    public void Destroy()
    {
        Listen(isAdd: false);
        typing?.Kill();
    }

    private void Listen(bool isAdd)
    {
        BattleEvents.MissionsChanged.Listen(OnBattleTaskRefreshMsg, isAdd);
        BattleEvents.MissionTextAllowed.Listen(CanPlayDT, isAdd);
    }

    private void OnBattleTaskRefreshMsg()
    {
        missionMsg?.Owner.Active = canPlay;
        var mission = BattleMissionManager.Instance.GetBattleMissionDescription();
        if (canPlay && mission != shown) // missions also change their progress, and when the battle is decided
        {
            shown = mission;
            typing?.Kill();
            missionMsg?.text = "";
            typing = missionMsg?.TypeTo(mission, Duration);
        }
    }
}
