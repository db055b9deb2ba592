namespace FleetClient;

/// <summary>
/// Base class of movement states at a certain distance from the target. The distance changes with the ship's weapons.
/// </summary>
public abstract class RangedState : FlyingState
{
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
        m_actualMoveAroundRadius = GetRadius();
        m_executeMove.Init();
    }

    protected abstract float GetRadius();

    private void OnRangeChange(int entityId)
    {
        if (entityId == m_ownerSP.EntityId)
        {
            m_actualMoveAroundRadius = GetRadius();
        }
    }
}
