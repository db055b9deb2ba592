using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Label above a fleet: owner, hit points, status and cargo.</summary>
public sealed class DFHeadMsgItem : FleetHead
{
    private readonly DFLifeComp m_dfLifeComp;
    private readonly DFNameComp m_dfNameComp;
    private readonly DFInfoComp m_dfInfoComp;
    private readonly DFResComp m_dfResComp;

    public DFHeadMsgItem(SceneObject rootGO, DFleet ownerDF) : base(rootGO, ownerDF)
    {
        var widgets = rootGO.GetComponent<UIReference>();
        var color = widgets?.GetColorByName(ColorNameOf(ownerDF)) ?? Color.White;
        m_dfLifeComp = new DFLifeComp(ownerDF, widgets.Need<UIReference>("LifeCompUIRef"), color);
        m_dfNameComp = new DFNameComp(ownerDF, widgets);
        m_dfNameComp.Show(color);
        m_dfInfoComp = new DFInfoComp(ownerDF, widgets.Need<TextCus>("TextInfo"));
        m_dfResComp = new DFResComp(ownerDF, widgets.Need<UIReference>("RootRes"));
        // The label has no space for the legion yet.
        widgets.Need<UIReference>("RootLegion")?.Owner.Active = false;
        SetGoActive(true);
        Listen(isAdd: true);
    }

    public override void Update()
    {
        base.Update();
        m_dfInfoComp.Update();
        m_dfResComp.Update();
    }

    public override void Destroy()
    {
        Listen(isAdd: false);
        m_dfLifeComp.Destroy();
        m_dfNameComp.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Name of the label's colour, which depends on whether the fleet belongs to the player, a team mate or an enemy.
    /// </summary>
    internal static string ColorNameOf(DFleet fleet)
    {
        var (record, map) = (fleet.m_dungeonFleet, DungeonRDataManager.Instance);
        var isGuard = record?.fleetType == FleetType.NPC;
        return fleet.IsMainViewRole() ? "SelfColor"
            : map.m_curGalaxyId >= 1 ? isGuard ? "EnemyColor" : "TeamColor"
            : map.m_teamId != 0 && map.m_teamId == record?.teamId ? "TeamColor"
            : isGuard || map.m_canAttackOtherTeam ? "EnemyColor"
            : "NormalColor";
    }

    private void Listen(bool isAdd)
    {
        MapEvents.FleetStatusChanged.Listen(OnStatusChanged, isAdd);
        MapEvents.FleetPointsChanged.Listen(OnPointsChanged, isAdd);
        MapEvents.FleetUpdated.Listen(OnUpdated, isAdd);
        MapEvents.FleetLevelChanged.Listen(OnLevelChanged, isAdd);
    }

    private void OnStatusChanged(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfNameComp.CheckStatus();
            m_dfInfoComp.RefreshInfo();
            m_dfResComp.UpdateRes();
        }
    }

    private void OnPointsChanged(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfLifeComp.PlayFleetHpTween();
        }
    }

    private void OnUpdated(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfResComp.UpdateRes();
        }
    }

    private void OnLevelChanged(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfNameComp.SetLevel();
        }
    }
}
