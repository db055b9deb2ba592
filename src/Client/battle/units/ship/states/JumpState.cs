using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Flies the ship through its jump door while it appears or dissolves. The flight is on the battle's clock, so that it
/// stands still with the battle.
/// </summary>
public abstract class JumpState : SpaceshipState
{
    protected const float FlightTime = 5f;

    private Sequence? flight;
    private float dissolved;

    public bool IsFlying => flight is { IsAlive: true };

    public override void OnDestroy() => KillFlight();

    /// <param name="delay">Seconds before it moves.</param>
    /// <param name="lengths">How far it flies, in its own lengths.</param>
    /// <param name="dissolveTo">How far it is dissolved in the end; it begins whole.</param>
    /// <param name="dissolveTime">Seconds from the first one on.</param>
    protected Sequence Fly(float delay, float lengths, float dissolveTo, float dissolveTime)
    {
        KillFlight();
        m_owner.ShowOrHideJumpDoor(true);
        dissolved = 0f;
        var ship = m_owner;
        var target = ship.Position + ship.RootTran!.Forward * (ship.GetBoundLength() * lengths);
        flight = new Sequence();
        flight.SetClock(TweenClock.Manual);
        flight.Insert(delay, Tweens.To(() => ship.Position, Move, target, FlightTime));
        flight.Insert(1f, Tweens.To(() => dissolved, Dissolve, dissolveTo, dissolveTime));
        return flight;
    }

    /// <summary>Takes the ship on by a step of its flight.</summary>
    protected abstract void Move(Vector3 pos);

    /// <summary>Ends the flight where it is, with its sound.</summary>
    protected void StopFlight()
    {
        KillFlight();
        AudioManager.Instance.RemoveByTargetTran(m_owner.RootTran);
    }

    private void Dissolve(float value)
    {
        dissolved = value;
        m_owner.SetMatDisintegValue(value);
    }

    private void KillFlight()
    {
        flight?.Kill();
        flight = null;
    }
}
