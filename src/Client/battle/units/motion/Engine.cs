using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Movement of a ship. Keeps it on the battlefield, updates the current movement state and sends the position to the battle
/// world.
/// </summary>
public sealed partial class Engine
{
    /// <summary>A ship that leaves the battlefield flies back until it is this far inside the border.</summary>
    private const float BorderBackDis = 200f;

    private readonly MotionSM motionSM;
    private readonly RVOControllerComp rvoControllerComp;

    public Engine(Spaceship ownerSP)
    {
        OwnerSP = ownerSP;
        sideLockTimer = BattleTimerWraperPool.Instance.Get(null);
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

    /// <summary>True while another ship is so near that this ship uses a smaller avoidance radius.</summary>
    public bool IsApplyRadiusHalf => rvoControllerComp.IsApplyRadiusHalf;

    /// <summary>Moves the ship. Call every frame while the battle is running and the ship takes part in it.</summary>
    public void Update()
    {
        KeepInsideBattlefield();
        motionSM.Update();
        var hasArrived = MovePath.HasArrived;
        if (MovePath.ReturnControl())
        {
            OwnerSP.CalLRMeetEnemyType();
            if (hasArrived)
            {
                StartWaiting();
            }
        }

        MonoBridge.Instance.RefreshUnitPos(OwnerSP.EntityId, OwnerSP.Position, OwnerSP.Rotation);
    }

    public void Reset()
    {
        MotionData.Reset();
        MotionData.m_desireDir = OwnerSP.Forward; // otherwise the ship turns north
    }

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        BattleTimerWraperPool.Instance.Release(sideLockTimer);
        MotionData.Destroy();
        motionSM.Destroy();
        MovePath.ClearPathPoints();
        rvoControllerComp.Destroy();
    }

    /// <summary>
    /// Sends the ship back if it has left the battlefield. Ignores ships that are moved by something else, such as a
    /// retreat, as they would turn round in their jump gate.
    /// </summary>
    private void KeepInsideBattlefield()
    {
        var battleData = BattleRDataManager.Instance;
        if (battleData.IsLOGMode || motionSM.CurState?.StateId is MotionIdEnum.BorderBack or MotionIdEnum.ImmobileLookAt
            or MotionIdEnum.Sync or MotionIdEnum.Retreat or MotionIdEnum.None)
        {
            return;
        }

        var pos = OwnerSP.Position;
        if (battleData.IsOverBFBorder(pos, out var correctionPos))
        {
            MotionData.m_targetPos = pos + Maths.Normalize(correctionPos - pos) * BorderBackDis;
            motionSM.ChangeState(MotionIdEnum.BorderBack, true);
        }
    }
}
