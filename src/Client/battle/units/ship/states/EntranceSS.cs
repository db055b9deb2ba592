/*
 * Brings a hidden ship into a running fight through its jump door and hands it over to normal
 * fighting. Enter starts the jump animation and a timer together; when the timer ends, Arrive
 * changes the state, which runs Exit, and then gives the ship its first orders. A ship destroyed
 * on the way leaves through Exit alone, without Arrive.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>State in which a ship joins a running fight through its jump door.</summary>
public sealed class EntranceSS : JumpState
{
    private const float Delay = 1f;
    private const float ArrivalTime = 3f;
    private const int Sound = 1107;

    private BattleTimerWraper? arrivalTimer;

    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.Entrance;

    public override void OnInit() => arrivalTimer = BattleTimerWraperPool.Instance.Get(_ => Arrive());

    public override void OnDestroy()
    {
        base.OnDestroy();
        BattleTimerWraperPool.Instance.Release(arrivalTimer);
        arrivalTimer = null;
    }

    public override void Enter()
    {
        m_owner.EnableSPPartCollider(true);
        m_owner.ClearPathPoints();
        m_owner.NoneMS();
        m_owner.SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Hide);
        CreateJumpAnimation(Delay, 1f, BattleDefine.SP_MatDisintegValue_Show, FlightTime);
        arrivalTimer?.Start(false, nameof(EntranceSS), ArrivalTime);
        AudioManager.Instance.PlayAudio(Sound, false, m_owner.RootTran);
        BattleEvents.ShipEntranceStarted.Raise(m_owner.EntityId);
    }

    public override void Exit()
    {
        // Covers an exit in mid-flight, as when the ship is destroyed: its model could otherwise
        // stay hidden.
        if (IsFlying)
        {
            ShowModel();
        }

        StopFlight();
        // Left running, the timer would call Arrive and put a dying ship into FightNormal.
        arrivalTimer?.Stop();
    }

    protected override void Move(Vector3 pos)
    {
        // While the ship touches another one, the new position is dropped and the ship isn't moved
        // into it.
        if (!m_owner.IsCollisionSP())
        {
            m_owner.SetPosOriginal(pos);
        }
    }

    private void Arrive()
    {
        var ship = m_owner;
        ShowModel();
        ship.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        Begin(ship);
        ship.StartPreCD();
    }

    /// <summary>
    /// Applies the battle style that the player has chosen for the ship, in this battle or an earlier one.
    /// </summary>
    private static void Begin(Spaceship ship)
    {
        // A ship without a command component also reports None, so it circles its target.
        if (ship.GetBattleStyleType() is var style and not BattleStyleTypeEnum.None)
        {
            ship.SetBattleStyleType(style);
        }
        else
        {
            ship.MobilityMS(MeetEnemyTypeEnum.None);
        }
    }

    private void ShowModel()
    {
        m_owner.SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Show);
        m_owner.ShowOrHideJumpDoor(false);
    }
}
