/*
 * Two repeating battle timers, started by the constructor for online battles only, drive all the
 * sending. One gathers ship movement into a reused message with pooled entries, sends it and
 * returns the entries to the pool; the other sends an empty-handed time request. A state listener
 * stops the movement timer when the battle ends, and Destroy releases everything.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Sends the movement of this client's ships to the game server twice a second, and requests its clock every 5 s. Uses
/// battle time. Does nothing in offline battles.
/// </summary>
internal sealed class UploadDataComp
{
    private const float RapidDataInterval = 0.5f;
    private const float TimeSyncInterval = 5f;

    private readonly C2SFightUpRapidData c2sFightUpRapidData = new();
    private readonly C2SFightTimeSync c2sFightTimeSync = new();
    private readonly RapidDataPool rapidDataPool = new();
    private BattleTimerWraper? rapidDataTimer;
    private BattleTimerWraper? timeSyncTimer;

    public UploadDataComp(BattleNetTypeEnum battleNetType)
    {
        if (battleNetType == BattleNetTypeEnum.OnLine)
        {
            rapidDataTimer = Start(C2SFightUpRapidData, RapidDataInterval);
            timeSyncTimer = Start(C2SFightTimeSync, TimeSyncInterval);
            BattleEvents.StateChanged.Listen(OnBattleStateChange);
        }
    }

    public void Destroy()
    {
        // Null means that the battle is offline or Destroy has already run, as both timers are set
        // and cleared together.
        if (rapidDataTimer is null)
        {
            return;
        }

        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(rapidDataTimer);
        BattleTimerWraperPool.Instance.Release(timeSyncTimer);
        (rapidDataTimer, timeSyncTimer) = (null, null);
        rapidDataPool.Destroy();
    }

    private static BattleTimerWraper Start(Action<bool> onTimer, float interval)
    {
        var timer = BattleTimerWraperPool.Instance.Get(onTimer);
        timer.StartForeverTimer(false, onTimer.Method.Name, interval);
        return timer;
    }

    private void C2SFightUpRapidData(bool isOver)
    {
        // The timer already runs before the fight starts, so earlier ticks end here.
        if (!BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            return;
        }

        var battleData = BattleRDataManager.Instance;
        // Both camps are gathered because CanSend, not the camp, decides in Add which ships this
        // client reports.
        Add(SPManager.Instance.GetSPs(battleData.m_ownSideCampId));
        Add(SPManager.Instance.GetSPs(battleData.m_enemyCampId));
        NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_UP_RAPID_DATA, c2sFightUpRapidData);
        // The entries go back to the pool right after sending, so this relies on SendMessage no
        // longer needing them. Without the Clear below, the next upload would contain them again.
        c2sFightUpRapidData.rapidData.ForEach(rapidDataPool.Release);
        c2sFightUpRapidData.rapidData.Clear();
    }

    private void Add(List<Spaceship>? ships)
    {
        foreach (var ship in ships ?? [])
        {
            if (!ProcessorManager.Instance.CanSend(ship.EntityId))
            {
                continue;
            }

            var rapidData = rapidDataPool.Get();
            rapidData.entityId = ship.EntityId;
            rapidData.pos = PositionHelper.ToXYZPos(ship.Position);
            rapidData.dir = PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default);
            rapidData.speed = BattleMathf.ConvertToTenThousand(ship.GetCurSpeed());
            // A ship without a target reports -1.
            rapidData.lockedTargetId = ship.GetTargetSP()?.EntityId ?? -1;
            c2sFightUpRapidData.rapidData.Add(rapidData);
        }
    }

    private void C2SFightTimeSync(bool isOver)
    {
        if (!BattleManager.Instance.IsBattleEnd())
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, c2sFightTimeSync);
        }
    }

    /// <summary>
    /// Only the movement timer stops here. The time sync timer keeps ticking until Destroy, but its
    /// callback sends nothing once the battle has ended.
    /// </summary>
    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsBattleEnd())
        {
            rapidDataTimer?.Stop();
        }
    }
}
