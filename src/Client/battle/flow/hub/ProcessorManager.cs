namespace FleetClient;

/// <summary>
/// Asks the judge of the battle, which is the game server or the local one, and passes on its answers. The local one
/// answers before a request returns: a list of ships, devices or hits may change while somebody walks over it and asks.
/// Requests for units that this client doesn't command go nowhere, and all do once the battle is over. Records that come
/// with answers are used again: whoever needs them later copies them.
/// </summary>
public sealed partial class ProcessorManager : BaseManager<ProcessorManager>
{
    /// <summary>Ends the hearing of each answer.</summary>
    private readonly List<Action> deafen = [];

    private BattleNetTypeEnum battleNetType = BattleNetTypeEnum.None;
    private BaseProcessor? processor;
    private UploadDataComp? uploadDataComp;
    private FightLockTargetComp? fightLockTargetComp;

    private static bool IsEnding => BattleManager.Instance.IsBattleEnd();

    private bool IsOnline => battleNetType == BattleNetTypeEnum.OnLine;

    /// <param name="parentTran">Unused: there is nothing to see of it.</param>
    public void Init(FleetEngine.Transform? parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        // Nobody is asked about a recorded battle, whoever has judged it.
        var records = BattleRDataManager.Instance;
        battleNetType = records.IsLOGMode ? BattleNetTypeEnum.OffLine
            : records.m_battleRData?.m_battleNetType ?? BattleNetTypeEnum.None;
        processor = ProcessorFactory.GetProcessor(records.GetFightType(), battleNetType);
        uploadDataComp = new UploadDataComp(battleNetType);
        fightLockTargetComp = new FightLockTargetComp(battleNetType);
        reporting = BattleTimerWraperPool.Instance.Get(_ => C2SFightOver());
        HearServer();
        HearLocalServer();
        m_isInit = true;
    }

    /// <summary>Whether this client may speak for a unit; below 0 for none.</summary>
    public bool CanSend(int entityId) => processor is not null && !IsEnding
        && (entityId < 0 || (!BattleRDataManager.Instance.IsLOGMode
            && EntityManager.Instance.Get(entityId) is { m_roleId: var roleId }
            && BattlePlayerManager.Instance.IsTrustLocal(roleId)));

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        deafen.ForEach(static end => end());
        deafen.Clear();
        BattleTimerWraperPool.Instance.Release(reporting);
        reporting = null;
        battleNetType = BattleNetTypeEnum.OffLine;
        processor?.Destroy();
        uploadDataComp?.Destroy();
        fightLockTargetComp?.Destroy();
        (processor, uploadDataComp, fightLockTargetComp) = (null, null, null);
        m_isInit = false;
    }

    /// <summary>
    /// Whom an answer is about. None for a unit that isn't there, which the log tells once; records go on about those
    /// that have just been shot down.
    /// </summary>
    private static BaseEntity? Find(int entityId)
    {
        var entity = EntityManager.Instance.Get(entityId);
        if (entity is null && entityId >= 0 && !BattleRDataManager.Instance.IsLOGMode)
        {
            JudgeLog.ReportMissing(entityId);
        }

        return entity;
    }

    /// <summary>Sends a request to the game server in online battles, and asks the local judge in others.</summary>
    private void Ask<T>(int protoId, ReusedMessage<T> messages, T request, Action<LocalServerManager, T> askLocal)
        where T : class
    {
        if (IsOnline)
        {
            NetworkManager.Instance.SendMessage(protoId, request);
        }
        else
        {
            askLocal(LocalServerManager.Instance, request);
        }

        messages.GiveBack(request);
    }

    /// <summary>Sends what only the game server wants to know.</summary>
    private void Tell<T>(int protoId, T request)
    {
        if (IsOnline)
        {
            NetworkManager.Instance.SendMessage(protoId, request);
        }
    }
}
