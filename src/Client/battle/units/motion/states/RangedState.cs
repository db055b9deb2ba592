namespace FleetClient;

/// <summary>
/// Base class of movement states at a certain distance from the target. The distance changes with the ship's weapons.
/// </summary>
public abstract class RangedState : FlyingState
{
    /// <summary>Squared distance, in squared radii, beyond which a ship that has arrived follows its target.</summary>
    private const float FollowingRangeFactor = 2.3f;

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

    protected sealed override void SetDestination()
    {
        if (!m_owner.UpdateWaiting())
        {
            ApproachTarget();
        }
    }

    protected abstract void ApproachTarget();

    protected abstract float GetRadius();

    /// <summary>
    /// True if the ship is near enough to turn to its target or circle it. A ship that has arrived stays so up to a greater
    /// distance. Otherwise it would swing to and fro while a moving target keeps it at the limit.
    /// </summary>
    /// <param name="hasArrived">True if a ship that approaches is near enough.</param>
    /// <param name="distanceSqr">Squared distance to the target.</param>
    protected bool IsNear(bool hasArrived, float distanceSqr) => isNear = (isNear || hasArrived)
        && distanceSqr <= m_actualMoveAroundRadius * m_actualMoveAroundRadius * FollowingRangeFactor;

    private void OnRangeChange(int entityId)
    {
        if (entityId == m_ownerSP.EntityId)
        {
            m_actualMoveAroundRadius = GetRadius();
        }
    }
}
