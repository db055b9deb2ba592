namespace FleetClient;

/// <summary>
/// Base class of movement states at a certain distance from the target. The distance changes with the ship's weapons.
/// </summary>
public abstract class RangedState : FlyingState
{
    private bool isNear;

    protected float m_actualMoveAroundRadius { get; private set; }

    public override void OnInit()
    {
        base.OnInit();
        BattleEvents.ShootRangeChanged.Listen(OnRangeChange);
        BattleEvents.OrbitChanged.Listen(OnRangeChange);
    }

    public override void OnDestroy()
    {
        BattleEvents.ShootRangeChanged.Listen(OnRangeChange, isAdd: false);
        BattleEvents.OrbitChanged.Listen(OnRangeChange, isAdd: false);
        base.OnDestroy();
    }

    public override void Enter()
    {
        isNear = false;
        m_actualMoveAroundRadius = GetRadius();
        m_executeMove.Init();
    }

    protected abstract float GetRadius();

    /// <summary>
    /// True if the ship is near enough to turn to its target or circle it. A ship that is near stays so up to a greater
    /// distance. Otherwise it would swing to and fro while a moving target keeps it at the limit.
    /// </summary>
    /// <param name="nearSqr">Squared distance at which a ship that approaches is near.</param>
    /// <param name="awaySqr">Squared distance beyond which it isn't near any more.</param>
    protected bool IsNear(float distanceSqr, float nearSqr, float awaySqr) =>
        isNear = distanceSqr <= (isNear ? awaySqr : nearSqr);

    private void OnRangeChange(int entityId)
    {
        if (entityId == m_ownerSP.EntityId)
        {
            m_actualMoveAroundRadius = GetRadius();
        }
    }
}
