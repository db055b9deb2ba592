using FleetEngine;

namespace FleetClient;

/// <summary>Arrows at the edge of the screen to ships and to the mission's target area, if they are off screen.</summary>
public sealed class PositionIndicatorPanel(Transform? rootTran)
    : ShipViews<PositionIndicatorItem>(rootTran, "PIItemPool/PositionIndicatorItem")
{
    private readonly GoalIndicator goal = new(rootTran?.Find("GoalIndicator")?.Owner);

    public void Update()
    {
        UpdateCreatePIItem();
        UpdatePIItem();
    }

    public void UpdateCreatePIItem()
    {
        CreateItems(BattleRDataManager.Instance.m_enemyCampId);
        CreateItems(BattleRDataManager.Instance.m_ownSideCampId);
    }

    public void UpdatePIItem()
    {
        UpdateItems();
        goal.Update();
    }

    protected override bool IsShownFor(Spaceship ship) => ship.IsInNormalState();

    protected override PositionIndicatorItem CreateItem(Spaceship ship, SceneObject rootGO) => new(ship, rootGO);
}
