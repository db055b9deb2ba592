namespace FleetClient;

/// <summary>
/// Sends requests to the judge of the battle (the game server or the local <see cref="LocalServerManager"/>) and applies the
/// replies. The local judge replies before the request returns, so lists of ships, devices or hits may change while they are
/// iterated. Ignores requests for units of other players, and all requests after the battle. Reply objects are reused: copy
/// what you need later.
/// </summary>
public sealed partial class ProcessorManager : BaseManager<ProcessorManager>
{
    /// <summary>Actions that unsubscribe from the replies.</summary>
    private readonly List<Action> deafen = [];

    private BattleNetTypeEnum battleNetType = BattleNetTypeEnum.None;
    private BaseProcessor? processor;
    private UploadDataComp? uploadDataComp;
    private FightLockTargetComp? fightLockTargetComp;

    private static bool IsEnding => BattleManager.Instance.IsBattleEnd();

    private bool IsOnline => battleNetType == BattleNetTypeEnum.OnLine;

    /// <param name="parentTran">Unused, as this manager has no scene object.</param>
    public void Init(FleetEngine.Transform? parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        // Replays send no requests, even if the battle was played online.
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

    /// <summary>True if this client may send requests for a unit. Ids below 0 stand for no particular unit.</summary>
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
    /// Finds the entity of a reply. Null if it doesn't exist, which is logged once. Not logged in replays, as they may
    /// mention entities that have just been destroyed.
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

    /// <summary>Sends a request to the game server in online battles, or to the local judge in others.</summary>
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

    /// <summary>Sends a message that the local judge doesn't need. Does nothing offline.</summary>
    private void Tell<T>(int protoId, T request)
    {
        if (IsOnline)
        {
            NetworkManager.Instance.SendMessage(protoId, request);
        }
    }
}
