using Orv;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records a battle, one frame per logic step. Component of the battle world.</summary>
internal sealed class RecorderComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    private readonly ReplayLogWriter log = new();
    private readonly FlightRecorder flights;
    private readonly ShipMoveRecorder shipMoves;
    private readonly CastRecorder casts;
    private readonly JudgeEventRecorder judgeEvents;
    private readonly Stars stars = new();
    private S2CFightEnter? startMessage;

    public RecorderComponent()
    {
        (flights, shipMoves, casts) = (new FlightRecorder(log), new ShipMoveRecorder(log), new CastRecorder(log));
        judgeEvents = new JudgeEventRecorder(log, flights, casts);
    }

    /// <summary>Recorder of the current battle; null if it isn't recorded.</summary>
    public static RecorderComponent? Running => Orv.Game.BattleScene?.GetComponent<RecorderComponent>();

    public CastRecorder Casts => casts;

    public void Listen(bool isAdd)
    {
        judgeEvents.Listen(isAdd);
        if (isAdd)
        {
            NetworkManager.Instance.AddListener(ProtoIdDefine.FIGHT_OVER, OnFightOver);
        }
        else
        {
            NetworkManager.Instance.RemoveListener(ProtoIdDefine.FIGHT_OVER, OnFightOver);
        }
    }

    public void Update()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            startMessage ??= Begin();
            flights.Update();
            shipMoves.Update();
            casts.Update();
            judgeEvents.Update();
            stars.Update();
            log.NextFrame();
        }
    }

    /// <summary>Records the ignition of a missile's engine.</summary>
    public void RecordIgnition(Unit bullet) =>
        log.Add(LogActionType.AT_Ignition, new IgnitionData { bulletId = { flights.GetReplayId(bullet) } });

    /// <summary>Finishes the recording and passes it on. Only the first call has an effect.</summary>
    public void Finish(byte[] result)
    {
        if (startMessage is { } message)
        {
            startMessage = null;
            flights.FinishFlights();
            var battleLog = new LogData
            {
                logId = message.roomId,
                roleId = BattleRDataManager.Instance.m_mainViewRoleId,
                enterData = message,
                overBytes = result,
            };

            // Keep the last frame even if it is empty: its index is the length of the battle.
            battleLog.frame.AddRange(log.Frames.Where(frame => frame.action.Count > 0 || frame == log.Frame));
            BattleRecorder.OnRecorded?.Invoke(battleLog);
        }
    }

    /// <summary>
    /// Records the start of the battle, including all asteroids, which replays don't create by themselves.
    /// </summary>
    private S2CFightEnter Begin()
    {
        log.Add(LogActionType.AT_ShowEntity, new ShowEntityData
        {
            entityId = [.. ElementManager.Instance.GetAllElement().Select(static element => element.EntityId)],
        });
        return ReplayStartBuilder.CreateStartMessage();
    }

    private void OnFightOver(NetMsg message) => Finish(message.m_msgBodyBytes);
}

internal sealed class RecorderComponentAwakeSystem : AwakeSystem<RecorderComponent>
{
    protected override void Awake(RecorderComponent self) => self.Listen(isAdd: true);
}

internal sealed class RecorderComponentFixedUpdateSystem : FixedUpdateSystem<RecorderComponent>
{
    protected override void FixedUpdate(RecorderComponent self) => self.Update();
}

internal sealed class RecorderComponentDestroySystem : DestroySystem<RecorderComponent>
{
    protected override void Destroy(RecorderComponent self) => self.Listen(isAdd: false);
}
