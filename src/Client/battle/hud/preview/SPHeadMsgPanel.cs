using FleetEngine;

namespace FleetClient;

/// <summary>What stands over the ships of a battle that shows a device, also while they arrive.</summary>
public sealed class SPHeadMsgPanel(Transform? rootTran)
    : ShipViews<SPHeadMsgItem>(rootTran, "HeadMsgItemPool/HeadMsgItem")
{
    public void Update()
    {
        CreateItems(BattleRDataManager.Instance.m_ownSideCampId);
        CreateItems(BattleRDataManager.Instance.m_enemyCampId);
        UpdateItems();
    }

    /// <summary>The battle begins anew.</summary>
    public void Reset() => Items.ForEach(static item => item.Reset());

    /// <summary>The battle ends with its ships.</summary>
    public void RootHideReset() => Destroy();

    protected override bool IsShownFor(Spaceship ship) => ship.IsExist();

    protected override SPHeadMsgItem Make(Spaceship ship, SceneObject rootGO) => new(ship, rootGO);
}
