/*
 * Builds a fleet's label from four components for hit points, name, travel time and cargo, and
 * passes map events on to them. Each handler ignores other fleets and refreshes just the
 * components that depend on the change. Update drives the parts that change without an event, such
 * as the countdown. The colour is chosen once, in the constructor, and shared by the health bar
 * and the name.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Label above a fleet: owner, hit points, status and cargo.</summary>
public sealed class DFHeadMsgItem : FleetLabel
{
    private readonly DFLifeComp m_dfLifeComp;
    private readonly DFNameComp m_dfNameComp;
    private readonly DFInfoComp m_dfInfoComp;
    private readonly DFResComp m_dfResComp;

    public DFHeadMsgItem(SceneObject rootGO, DFleet ownerFleet) : base(rootGO, ownerFleet)
    {
        var widgets = rootGO.GetComponent<UIReference>();
        var color = widgets?.GetColorByName(GetColorName(ownerFleet)) ?? Color.White;
        m_dfLifeComp = new DFLifeComp(ownerFleet, widgets.Find<UIReference>("LifeCompUIRef"), color);
        m_dfNameComp = new DFNameComp(ownerFleet, widgets);
        m_dfNameComp.Show(color);
        m_dfInfoComp = new DFInfoComp(ownerFleet, widgets.Find<TextCus>("TextInfo"));
        m_dfResComp = new DFResComp(ownerFleet, widgets.Find<UIReference>("RootRes"));
        // The label has no space for the legion yet.
        widgets.Find<UIReference>("RootLegion")?.Owner.Active = false;
        SetGoActive(true);
        AddOrRemoveListeners(isAdd: true);
    }

    public override void Update()
    {
        base.Update();
        m_dfInfoComp.Update();
        m_dfResComp.Update();
    }

    /// <summary>
    /// Unsubscribes first, so that no event reaches a component that is already destroyed. The life
    /// component then stops its tween before the image it writes to goes away.
    /// </summary>
    public override void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        m_dfLifeComp.Destroy();
        m_dfNameComp.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Name of the label's colour, which depends on whether the fleet belongs to the player, a team mate or an enemy.
    /// </summary>
    internal static string GetColorName(DFleet fleet)
    {
        var (fleetData, mapData) = (fleet.m_dungeonFleet, DungeonRDataManager.Instance);
        var isGuard = fleetData?.fleetType == FleetType.NPC;
        // The first match wins, so the order matters. The player's own fleet comes before any team
        // check. With a galaxy id of 1 or more, team ids are ignored and every fleet that is not a
        // guard counts as a team mate. Otherwise a team id of 0 means no team, so two fleets that
        // both have 0 are not team mates.
        return fleet.IsMainViewRole() ? "SelfColor"
            : mapData.m_curGalaxyId >= 1 ? isGuard ? "EnemyColor" : "TeamColor"
            : mapData.m_teamId != 0 && mapData.m_teamId == fleetData?.teamId ? "TeamColor"
            : isGuard || mapData.m_canAttackOtherTeam ? "EnemyColor"
            : "NormalColor";
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        MapEvents.FleetStatusChanged.Listen(OnStatusChanged, isAdd);
        MapEvents.FleetHpChanged.Listen(OnHpChanged, isAdd);
        MapEvents.FleetUpdated.Listen(OnFleetUpdated, isAdd);
        MapEvents.FleetLevelChanged.Listen(OnLevelChanged, isAdd);
    }

    /// <summary>
    /// The status affects three components: the icon, whether the countdown runs and is visible,
    /// and the cargo.
    /// </summary>
    private void OnStatusChanged(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfNameComp.CheckStatus();
            m_dfInfoComp.RefreshInfo();
            m_dfResComp.UpdateRes();
        }
    }

    private void OnHpChanged(int entityId)
    {
        if (entityId == OwnerEI)
        {
            m_dfLifeComp.PlayFleetHpTween();
        }
    }

    private void OnFleetUpdated(int entityId)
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
