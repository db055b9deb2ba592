/*
 * Describes ship classes and looks them up by ship id through the script port, with null if there
 * is no port or no result. A row is the starting point for further lookups: it holds the ids of
 * captains, grid layers and the defence plan, which their own storages resolve.
 */
namespace FleetClient;

/// <summary>Ship class, read by <see cref="SpaceshipStorage"/>.</summary>
[ScriptRow]
public sealed partial class SpaceshipTData
{
    public readonly int m_id, m_spaceShipId;
    public readonly string? m_name;
    public readonly int m_rare, m_mainType, m_subType;
    public readonly string? m_modelRN, m_iconRN, m_shipInfo, m_muzzleInfo;
    /// <summary>
    /// m_shipLayerPlanId gives a list of layers from SpaceshipLayerStorage, while m_defensePlanId
    /// gives a single row from SpaceshipDefensePlanStorage.
    /// </summary>
    public readonly int m_muzzleNum, m_fleetCost, m_maxCpu, m_uavMaxNum, m_cbpMaxNum, m_armamentCost, m_captainId,
        m_assistantCaptainId1, m_assistantCaptainId2, m_shipLayerPlanId, m_defensePlanId, m_chargePlanId,
        m_levelPlanId;
    /// <summary>
    /// Both are arrays in spite of their singular names, and both can be null.
    /// </summary>
    public readonly int[]? m_characterPlanId, m_skillPlanId;
    public readonly int m_dropPlanId, m_repairCompleteTime, m_score, m_mass, m_propulsion, m_maxMoveSpeed,
        m_backwardPerform, m_maxRoteSpeed, m_mainArtilleryRoteSpeed, m_radarRadius, m_warnRadius, m_moveAroundRadius,
        m_initBattleMode;
    public readonly string? m_spaceshipAIRN;
    public readonly int m_structureMaxHp;
    /// <summary>
    /// The structure has one value for hit points, but modules and armour have arrays. Nothing here
    /// ties their lengths to those of the initial percentages below, so check both before using one
    /// index for the two.
    /// </summary>
    public readonly int[]? m_moduleMaxHp, m_armorMaxHp;
    public readonly int m_initialStructureHpPercent;
    public readonly int[]? m_initialModuleHpPercent, m_initialArmorHpPercent;
    public readonly int m_maxEnergy, m_initialEnergyPercent, m_energyRecover;
    public readonly int[]? m_placeholderAttr;
    public readonly int[][]? m_otherAttr;
    public readonly string? m_modelUIRN;
    public readonly int m_shieldScaleParam;
    /// <summary>
    /// An int array rather than a Vector3, so it can be null and its length isn't fixed by the
    /// type.
    /// </summary>
    public readonly int[]? m_dockOffsetVect;
    public readonly int m_dockCamZoom, m_dockCamAngleSpeed;
    public readonly string? m_dungeonModelRN;
}

[ScriptPort]
public interface SpaceshipStorageI
{
    SpaceshipTData? GetDataBySpaceShipId(int shipId);
}

/// <summary>Reads ship classes from the Lua scripts.</summary>
public sealed class SpaceshipStorage : ScriptStorage<SpaceshipStorage, SpaceshipStorageI>
{
    public SpaceshipTData? GetDataBySpaceShipId(int shipId) => Port?.GetDataBySpaceShipId(shipId);
}
