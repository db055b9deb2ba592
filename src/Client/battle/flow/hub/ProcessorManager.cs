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
    private readonly List<Action> unsubscribeActions = [];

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
        var battleData = BattleRDataManager.Instance;
        battleNetType = battleData.IsLOGMode ? BattleNetTypeEnum.OffLine
            : battleData.m_battleRData?.m_battleNetType ?? BattleNetTypeEnum.None;
        processor = ProcessorFactory.GetProcessor(battleData.GetFightType(), battleNetType);
        uploadDataComp = new UploadDataComp(battleNetType);
        fightLockTargetComp = new FightLockTargetComp(battleNetType);
        reportTimer = BattleTimerWraperPool.Instance.Get(_ => C2SFightOver());
        ListenToServer();
        ListenToLocalJudge();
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

        unsubscribeActions.ForEach(static unsubscribe => unsubscribe());
        unsubscribeActions.Clear();
        BattleTimerWraperPool.Instance.Release(reportTimer);
        reportTimer = null;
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
            JudgeLog.LogMissingEntityOnce(entityId);
        }

        return entity;
    }

    /// <summary>Sends a request to the game server in online battles, or to the local judge in others.</summary>
    private void SendRequest<T>(int protoId, ReusedMessage<T> reusedMessage, T request, Action<LocalServerManager, T> callJudge)
        where T : class
    {
        if (IsOnline)
        {
            NetworkManager.Instance.SendMessage(protoId, request);
        }
        else
        {
            callJudge(LocalServerManager.Instance, request);
        }

        reusedMessage.Release(request);
    }

    /// <summary>Sends a message that the local judge doesn't need. Does nothing offline.</summary>
    private void SendToServer<T>(int protoId, T request)
    {
        if (IsOnline)
        {
            NetworkManager.Instance.SendMessage(protoId, request);
        }
    }
}
