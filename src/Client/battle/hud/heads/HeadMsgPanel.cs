/*
 * Creates missing items for both camps, then updates them, so that a new item gets its position in
 * the same frame.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Creates and updates the elements above the ships of both sides.</summary>
public sealed class HeadMsgPanel(Transform? rootTran)
    : ShipViews<HeadMsgItem>(rootTran, "HeadMsgItemPool/HeadMsgItem")
{
    public void Update()
    {
        UpdateCreateHeadMsgItem();
        UpdateHeadMsgItem();
    }

    public void UpdateCreateHeadMsgItem()
    {
        CreateItems(BattleRDataManager.Instance.m_ownSideCampId);
        CreateItems(BattleRDataManager.Instance.m_enemyCampId);
    }

    public void UpdateHeadMsgItem() => UpdateItems();

    /// <summary>
    /// Checked only before creation; a ship gets its elements once it has left the Entrance state.
    /// </summary>
    protected override bool IsShownFor(Spaceship ship) =>
        ship.IsExist() && !ship.IsInState(SpaceshipStateIdEnum.Entrance);

    protected override HeadMsgItem CreateItem(Spaceship ship, SceneObject rootGO) => new(ship, rootGO);
}
