using FleetEngine;

namespace FleetClient;

/// <summary>Arrows at the edge of the screen to ships and to the mission's target area, if they are off screen.</summary>
public sealed class PositionIndicatorPanel(Transform? rootTran)
    : ShipViews<PositionIndicatorItem>(rootTran, "PIItemPool/PositionIndicatorItem")
{
    private readonly GoalIndicator goal = new(rootTran?.Find("GoalIndicator")?.Owner);
    private readonly CanvasGroup? group = rootTran?.Owner.GetOrAddComponent<CanvasGroup>();

    public void Update()
    {
        UpdateCreatePIItem();
        UpdatePIItem();
        group?.BlocksRaycasts = CanBeTouched();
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

    /// <summary>
    /// False while a finger is down that began elsewhere. If it drags a device to an arrow, it aims at the battlefield there.
    /// </summary>
    private bool CanBeTouched()
    {
        for (var i = 0; i < Fingers.All.Count; i++)
        {
            if (Fingers.All[i].StartHits is not [var top, ..] || top.GetComponentInParent<CanvasGroup>() != group)
            {
                return false;
            }
        }

        return true;
    }
}
