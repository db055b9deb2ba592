using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of the states in which a ship flies through its jump door, a visible gate, while it appears or dissolves. The
/// flight uses the battle's clock, so that it pauses with the battle.
/// </summary>
public abstract class JumpState : SpaceshipState
{
    protected const float FlightTime = 5f;

    private Sequence? flightSequence;
    private float dissolveValue;

    public bool IsFlying => flightSequence is { IsAlive: true };

    public override void OnDestroy() => KillFlight();

    /// <summary>Creates the animation of a flight through the jump door.</summary>
    /// <param name="delay">Seconds before the ship moves.</param>
    /// <param name="shipLengths">Distance to fly, in ship lengths.</param>
    /// <param name="dissolveTo">How far the ship is dissolved at the end. Dissolving starts from 0, fully visible.</param>
    /// <param name="dissolveTime">Seconds that dissolving takes; it starts after one second.</param>
    protected Sequence CreateJumpAnimation(float delay, float shipLengths, float dissolveTo, float dissolveTime)
    {
        KillFlight();
        m_owner.ShowOrHideJumpDoor(true);
        dissolveValue = 0f;
        var ship = m_owner;
        var destination = ship.Position + ship.RootTran!.Forward * (ship.GetBoundLength() * shipLengths);
        flightSequence = new Sequence();
        flightSequence.SetClock(TweenClock.Manual);
        flightSequence.Insert(delay, Tweens.To(() => ship.Position, Move, destination, FlightTime));
        flightSequence.Insert(1f, Tweens.To(() => dissolveValue, Dissolve, dissolveTo, dissolveTime));
        return flightSequence;
    }

    /// <summary>Moves the ship to the next position of its flight.</summary>
    protected abstract void Move(Vector3 pos);

    /// <summary>Stops the flight at the current position, and its sound.</summary>
    protected void StopFlight()
    {
        KillFlight();
        AudioManager.Instance.RemoveByTargetTran(m_owner.RootTran);
    }

    private void Dissolve(float value)
    {
        dissolveValue = value;
        m_owner.SetMatDisintegValue(value);
    }

    private void KillFlight()
    {
        flightSequence?.Kill();
        flightSequence = null;
    }
}
