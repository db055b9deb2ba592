using FleetEngine;

namespace FleetClient;

/// <summary>
/// What there is to do, in one line that types itself in. It waits until the banner with the same text has gone, or the
/// scripts allow it.
/// </summary>
public sealed class BattleMissionMsg
{
    private const float Duration = 1f;

    private readonly TextCus? missionMsg;
    private Tween? typing;
    private bool canPlay;

    public BattleMissionMsg(TextCus? missionMsg)
    {
        this.missionMsg = missionMsg;
        Listen(isAdd: true);
        OnBattleTaskRefreshMsg();
    }

    /// <summary>Shows it from now on.</summary>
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
        if (canPlay)
        {
            typing?.Kill();
            missionMsg?.text = "";
            typing = missionMsg?.TypeTo(BattleMissionManager.Instance.GetBattleMissionDescription(), Duration);
        }
    }
}
