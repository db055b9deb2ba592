/*
 * Event data about units, passed by value through the event system.
 * ElementManagerComponentSystem.DestroyElement, for example, fills a new UnitDemolition for each
 * asteroid, so there is no shared instance to clear as with ChangePosition.
 */
namespace Orv.EventType;

public struct AfterUnitCreate
{
    public Unit unit;
    public bool isSkillTest;
    public bool isActive;
}

public struct GameObjectSetActive
{
    public Unit Unit;
    public bool IsActive;
}

/// <summary>Published when a unit breaks apart.</summary>
public struct UnitDemolition
{
    public Unit unit;
}

public struct InitShieldData
{
    public Unit unit;
}

public struct MoveStart
{
    public Unit unit;
}

public struct MoveStop
{
    public Unit unit;
}

public struct UnitEnterSightRange
{
    public AOIEntity a;
    public AOIEntity b;
}

public struct UnitLeaveSightRange
{
    public AOIEntity a;
    public AOIEntity b;
}
