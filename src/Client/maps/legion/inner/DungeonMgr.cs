using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Inner map of a galaxy in a legion war. Has fortresses, and passes to other galaxies.</summary>
public sealed class DungeonMgr : InnerMapManager<DungeonMgr>
{
    private readonly DungeonOptGveAgent m_dungeonOperAgent = new();

    /// <summary>True while the inner map of a galaxy is open.</summary>
    public bool IsNewDungeon => m_isInit;

    protected override IMapCamera Camera => DungeonCameraMgr.Instance;

    public bool IsGveDungeon() => IsNewDungeon && DungeonLoadingMgr.Instance.DungeonType == EDungeonType.LegionGve;

    public bool IsGvgDungeon() => IsNewDungeon && DungeonLoadingMgr.Instance.DungeonType == EDungeonType.LegionGvg;

    /// <summary>Position for panels to the left of an entity. For fleets it is the same as on the right.</summary>
    public Vector3 GetEntityLeftPos(int entityId) => DEntityManager.Instance.Get(entityId) is { } entity and not DFleet
        ? entity.Position - new Vector3(entity.LocalScale.Z * 0.5f, 0f, 0f)
        : GetEntityRightPos(entityId);

    protected override void InitSpecificManagers(Transform root)
    {
        DungeonCameraMgr.Instance.Init<PlayerOptGVECS>(root);
        m_dungeonOperAgent.Init();
        DungeonPassManager.Instance.Init(root);
        DungeonFornessManager.Instance.Init(root);
        DungeonPerformManager.Instance.Init(root);
        DungeonMessageHandleMgr.Instance.Init();
    }

    protected override void UpdateSpecificManagers()
    {
        DungeonCameraMgr.Instance.Update();
        m_dungeonOperAgent.Update();
        DungeonPerformManager.Instance.Update();
    }

    protected override void DestroySpecificManagers()
    {
        DungeonCameraMgr.Instance.Destroy();
        m_dungeonOperAgent.Destroy();
        DungeonPassManager.Instance.Destroy();
        DungeonFornessManager.Instance.Destroy();
        DungeonPerformManager.Instance.Destroy();
        DungeonMessageHandleMgr.Instance.Destroy();
    }

    /// <summary>Creates all scenery in one frame, as the loading screen is still visible.</summary>
    protected override void AddOrnaments(Transform? camera)
    {
        foreach (var ornament in Scenery)
        {
            DungeonOrnamentManager.Instance.AddDO(ornament[0], ornament[1], ornament[2], camera);
        }
    }

    protected override void OnOtherSelected(BaseDEntity entity) => Logger.LogErrorUnlimited(
        $"Dungeon Select Fleet : 找不到类型 : dFleetEI({entity.m_entityId}) : mapEntityType({entity.m_dEntityType})");

    /// <summary>Includes fleets without hit points as long as their last fight is being shown.</summary>
    protected override bool ShouldShowFleet(DungeonFleet fleet)
    {
        if (fleet.ships.Count < 1)
        {
            Logger.LogErrorUnlimited($"Dungeon Init Fleet : v.ships.Count < 1 : entityId({fleet.entityId}) :");
        }

        fleet.GetHpAndMaxHp(out var hp, out _);
        return base.ShouldShowFleet(fleet) && (hp > 0 || fleet.status == FleetStatus.FIGHT);
    }

    /// <summary>
    /// Focuses the camera on the selected fleet, otherwise on any fleet of the player, otherwise on the player's gate.
    /// </summary>
    protected override void OnMapBuilt()
    {
        var mapData = DungeonRDataManager.Instance;
        List<DungeonFleet> fleetsInGalaxy = [];
        IBigMapFleets.Current.GetAllMyFleetList(fleetsInGalaxy);
        fleetsInGalaxy.RemoveAll(fleet => fleet.stellarId != mapData.GetCurGalaxyId());
        var selectedFleetId = CSharpCallLuaPort.Instance.GetSelectMeFleetEI();
        var focusFleet = fleetsInGalaxy.Find(fleet => fleet.entityId == selectedFleetId) ?? fleetsInGalaxy.LastOrDefault();
        Camera.SetFocusPos(GetEntityPos(focusFleet?.entityId ?? mapData.GetOwnerGateEI()), isFollowMoveDFleet: false);
    }
}
