using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Moves a ship: keeps it on the field, lets the state of its motion fly it, and tells the battle world where it is.
/// </summary>
public sealed partial class Engine
{
    /// <summary>How far inside the field a ship turns back to.</summary>
    private const float BorderBackDis = 200f;

    private readonly MotionSM motionSM;
    private readonly RVOControllerComp rvoControllerComp;

    public Engine(Spaceship ownerSP)
    {
        OwnerSP = ownerSP;
        battleTimerWraper = BattleTimerWraperPool.Instance.Get(null);
        motionSM = new MotionSM(this);
        MotionState[] states =
        [
            new NoneMS(), new ShutdownEngineMS(), new MoveAroundMS(), new FrontKeepDisMS(), new MoveOnStandbyMS(),
            new ImmobileLookAtMS(), new BorderBackMS(), new RetreatMS(), new SyncMS(), new LOGMS(),
        ];
        Array.ForEach(states, motionSM.RegisterState);
        rvoControllerComp = new RVOControllerComp(ownerSP);
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    public Spaceship OwnerSP { get; }

    public MovePath MovePath { get; } = new();

    public MotionData MotionData { get; } = new();

    /// <summary>Another ship is so near that this one makes itself small to the others.</summary>
    public bool IsApplyRadiusHalf => rvoControllerComp.IsApplyRadiusHalf;

    /// <summary>Once a frame while the battle runs and the ship takes part in it.</summary>
    public void Update()
    {
        LimitToField();
        motionSM.Update();
        if (MovePath.HandBack())
        {
            OwnerSP.CalLRMeetEnemyType();
        }

        MonoBridge.Instance.RefreshUnitPos(OwnerSP.EntityId, OwnerSP.Position, OwnerSP.Rotation);
    }

    public void Reset() => MotionData.Reset();

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(battleTimerWraper);
        MotionData.Destroy();
        motionSM.Destroy();
        MovePath.ClearPathPoints();
        rvoControllerComp.Destroy();
    }

    /// <summary>
    /// Leaves out those that others move: one that jumped out near the border would turn round in its jump door.
    /// </summary>
    private void LimitToField()
    {
        var records = BattleRDataManager.Instance;
        if (records.IsLOGMode || motionSM.CurState?.StateId is MotionIdEnum.BorderBack or MotionIdEnum.ImmobileLookAt
            or MotionIdEnum.Sync or MotionIdEnum.Retreat or MotionIdEnum.None)
        {
            return;
        }

        var pos = OwnerSP.Position;
        if (records.IsOverBFBorder(pos, out var correctionPos))
        {
            MotionData.m_targetPos = pos + Maths.Normalize(correctionPos - pos) * BorderBackDis;
            motionSM.ChangeState(MotionIdEnum.BorderBack, true);
        }
    }
}
