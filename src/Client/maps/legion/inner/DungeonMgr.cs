using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// The inner map of a galaxy that legions fight for, which has fortresses. Its fleets may fly on to other galaxies.
/// </summary>
public sealed class DungeonMgr : InnerMapManager<DungeonMgr>
{
    private readonly DungeonOptGveAgent m_dungeonOperAgent = new();

    /// <summary>Whether such a map is open.</summary>
    public bool IsNewDungeon => m_isInit;

    protected override IMapCamera Camera => DungeonCameraMgr.Instance;

    public bool IsGveDungeon() => IsNewDungeon && DungeonLoadingMgr.Instance.DungeonType == EDungeonType.LegionGve;

    public bool IsGvgDungeon() => IsNewDungeon && DungeonLoadingMgr.Instance.DungeonType == EDungeonType.LegionGvg;

    /// <summary>Where panels stand at the left of an entity. Fleets have their place at the right only.</summary>
    public Vector3 GetEntityLeftPos(int entityId) => DEntityManager.Instance.Get(entityId) is { } entity and not DFleet
        ? entity.Position - new Vector3(entity.LocalScale.Z * 0.5f, 0f, 0f)
        : GetEntityRightPos(entityId);

    protected override void InitOwnManagers(Transform root)
    {
        DungeonCameraMgr.Instance.Init<PlayerOptGVECS>(root);
        m_dungeonOperAgent.Init();
        DungeonPassManager.Instance.Init(root);
        DungeonFornessManager.Instance.Init(root);
        DungeonPerformManager.Instance.Init(root);
        DungeonMessageHandleMgr.Instance.Init();
    }

    protected override void UpdateOwnManagers()
    {
        DungeonCameraMgr.Instance.Update();
        m_dungeonOperAgent.Update();
        DungeonPerformManager.Instance.Update();
    }

    protected override void EndOwnManagers()
    {
        DungeonCameraMgr.Instance.Destroy();
        m_dungeonOperAgent.Destroy();
        DungeonPassManager.Instance.Destroy();
        DungeonFornessManager.Instance.Destroy();
        DungeonPerformManager.Instance.Destroy();
        DungeonMessageHandleMgr.Instance.Destroy();
    }

    /// <summary>All at once: the loading screen is still there.</summary>
    protected override void AddOrnaments(Transform? camera)
    {
        foreach (var piece in Scenery)
        {
            DungeonOrnamentManager.Instance.AddDO(piece[0], piece[1], piece[2], camera);
        }
    }

    protected override void OnStrangeChoice(BaseDEntity entity) => Logger.LogErrorUnlimited(
        $"Dungeon Select Fleet : 找不到类型 : dFleetEI({entity.m_entityId}) : mapEntityType({entity.m_dEntityType})");

    /// <summary>One that has lost all its points is still shown in its last fight.</summary>
    protected override bool IsThere(DungeonFleet fleet)
    {
        if (fleet.ships.Count < 1)
        {
            Logger.LogErrorUnlimited($"Dungeon Init Fleet : v.ships.Count < 1 : entityId({fleet.entityId}) :");
        }

        fleet.GetHpAndMaxHp(out var hp, out _);
        return base.IsThere(fleet) && (hp > 0 || fleet.status == FleetStatus.FIGHT);
    }

    /// <summary>The camera begins at the fleet that the player has selected, else at any of his, else at his gate.</summary>
    protected override void OnBuilt()
    {
        var data = DungeonRDataManager.Instance;
        List<DungeonFleet> own = [];
        IMapTravellers.Current.GetAllMyFleetList(own);
        own.RemoveAll(fleet => fleet.stellarId != data.GetCurGalaxyId());
        var selected = CSharpCallLuaPort.Instance.GetSelectMeFleetEI();
        var focus = own.Find(fleet => fleet.entityId == selected) ?? own.LastOrDefault();
        Camera.SetFocusPos(GetEntityPos(focus?.entityId ?? data.GetOwnerGateEI()), isFollowMoveDFleet: false);
    }
}
