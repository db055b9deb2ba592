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
    private BattleTimerWraper? rapidDataTW;
    private BattleTimerWraper? timeSyncTW;

    public UploadDataComp(BattleNetTypeEnum battleNetType)
    {
        if (battleNetType == BattleNetTypeEnum.OnLine)
        {
            rapidDataTW = Start(C2SFightUpRapidData, RapidDataInterval);
            timeSyncTW = Start(C2SFightTimeSync, TimeSyncInterval);
            BattleEvents.StateChanged.Listen(OnBattleStateChange);
        }
    }

    public void Destroy()
    {
        if (rapidDataTW is null)
        {
            return;
        }

        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(rapidDataTW);
        BattleTimerWraperPool.Instance.Release(timeSyncTW);
        (rapidDataTW, timeSyncTW) = (null, null);
        rapidDataPool.Destroy();
    }

    private static BattleTimerWraper Start(Action<bool> callBack, float interval)
    {
        var timer = BattleTimerWraperPool.Instance.Get(callBack);
        timer.StartForeverTimer(false, callBack.Method.Name, interval);
        return timer;
    }

    private void C2SFightUpRapidData(bool isOver)
    {
        if (!BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            return;
        }

        var records = BattleRDataManager.Instance;
        Add(SPManager.Instance.GetSPs(records.m_ownSideCampId));
        Add(SPManager.Instance.GetSPs(records.m_enemyCampId));
        NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_UP_RAPID_DATA, c2sFightUpRapidData);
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

            var record = rapidDataPool.Get();
            record.entityId = ship.EntityId;
            record.pos = PositionHelper.ToXYZPos(ship.Position);
            record.dir = PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default);
            record.speed = BattleMathf.ConvertToTenThousand(ship.GetCurSpeed());
            record.lockedTargetId = ship.GetTargetSP()?.EntityId ?? -1;
            c2sFightUpRapidData.rapidData.Add(record);
        }
    }

    private void C2SFightTimeSync(bool isOver)
    {
        if (!BattleManager.Instance.IsBattleEnd())
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, c2sFightTimeSync);
        }
    }

    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsBattleEnd())
        {
            rapidDataTW?.Stop();
        }
    }
}
