using FleetEngine;

namespace FleetClient;

/// <summary>Elements above the ships of a device preview. Unlike in other battles, also shown while ships arrive.</summary>
public sealed class SPHeadMsgPanel(Transform? rootTran)
    : ShipViews<SPHeadMsgItem>(rootTran, "HeadMsgItemPool/HeadMsgItem")
{
    public void Update()
    {
        CreateItems(BattleRDataManager.Instance.m_ownSideCampId);
        CreateItems(BattleRDataManager.Instance.m_enemyCampId);
        UpdateItems();
    }

    /// <summary>Resets the elements when the preview battle restarts.</summary>
    public void Reset() => Items.ForEach(static item => item.Reset());

    /// <summary>Removes all elements when the preview battle ends.</summary>
    public void RootHideReset() => Destroy();

    protected override bool IsShownFor(Spaceship ship) => ship.IsExist();

    protected override SPHeadMsgItem CreateItem(Spaceship ship, SceneObject rootGO) => new(ship, rootGO);
}
