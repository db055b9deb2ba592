/*
 * Holds the base values of one ship class per row, keyed by spaceShipId, and points to the tables
 * with its details. Some plan ids are a complete key in their table, while others are only half of
 * one and need a level as well. Numbers without a value are 0, while texts and arrays can be null.
 * The classes neither follow the references nor check that the rows exist.
 */
namespace Orv.Config;

/// <summary>Ship class. Levels, defence, refits and other details are in separate tables, referenced by plan ids.</summary>
public sealed class Spaceship : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int spaceShipId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public int display { get; set; }
    [Column(5)] public string? campIcon { get; set; }
    [Column(6)] public int[]? dropInfoList { get; set; }
    [Column(7)] public int rare { get; set; }

    /// <summary>Value of EntityType: 3 = frigate, 4 = destroyer, 5 = cruiser, 6 = capital ship.</summary>
    [Column(8)] public int mainType { get; set; }

    /// <summary>
    /// A finer division than mainType; unlike that one, its values are not listed here.
    /// </summary>
    [Column(9)] public int subType { get; set; }

    /// <summary>Name of its battle model, and of the file with the model's colliders and firing points.</summary>
    [Column(10)] public string? modelRN { get; set; }

    [Column(11)] public string? iconRN { get; set; }
    [Column(12)] public int ratio { get; set; }
    [Column(13)] public string? shipInfo { get; set; }
    [Column(14)] public string? muzzleInfo { get; set; }
    [Column(15)] public int muzzleNum { get; set; }
    [Column(16)] public int fleetCost { get; set; }
    [Column(17)] public int maxCpu { get; set; }
    [Column(18)] public int uavMaxNum { get; set; }
    [Column(19)] public int cbpMaxNum { get; set; }
    [Column(20)] public int armamentCost { get; set; }
    [Column(21)] public int captainId { get; set; }
    [Column(22)] public int assistantCaptainId1 { get; set; }
    [Column(23)] public int assistantCaptainId2 { get; set; }
    /// <summary>
    /// Matches shipLayerPlanId in SpaceshipLayer, which is not the key there, so the decks are
    /// found by filtering rows.
    /// </summary>
    [Column(24)] public int shipLayerPlanId { get; set; }
    /// <summary>
    /// Half of the key of SpaceshipDefensePlan; the other half is the level of the defence system.
    /// </summary>
    [Column(25)] public int defensePlanId { get; set; }
    /// <summary>
    /// The complete key of a SpaceshipChargePlan row, so no level is needed.
    /// </summary>
    [Column(26)] public int chargePlanId { get; set; }
    [Column(27)] public int levelPlanId { get; set; }

    /// <summary>Ids of the ship's traits (<see cref="SpaceshipCharacterPlan"/>).</summary>
    [Column(28)] public int[]? characterPlanId { get; set; }

    [Column(29)] public int refitPlanId { get; set; }
    [Column(30)] public int refitCond { get; set; }
    /// <summary>
    /// Identifies the skill in SpaceshipFlagshipSkillPlan, where a level completes the key.
    /// </summary>
    [Column(31)] public int flagshipSkillPlanId { get; set; }
    [Column(32)] public int dropPlanId { get; set; }
    [Column(33)] public int repairCompleteTime { get; set; }
    [Column(34)] public int score { get; set; }
    [Column(35)] public int mass { get; set; }
    [Column(36)] public int propulsion { get; set; }
    [Column(37)] public int maxMoveSpeed { get; set; }
    [Column(38)] public int backwardPerform { get; set; }
    [Column(39)] public int maxRoteSpeed { get; set; }
    [Column(40)] public int mainArtilleryRoteSpeed { get; set; }
    [Column(41)] public int radarRadius { get; set; }
    [Column(42)] public int warnRadius { get; set; }
    [Column(43)] public int moveAroundRadius { get; set; }
    [Column(44)] public int initBattleMode { get; set; }
    [Column(45)] public string? spaceshipAIRN { get; set; }
    /// <summary>
    /// One number for the structure, whereas modules and armor have arrays, which can be null.
    /// </summary>
    [Column(46)] public int structureMaxHp { get; set; }
    [Column(47)] public int[]? moduleMaxHp { get; set; }
    [Column(48)] public int[]? armorMaxHp { get; set; }
    /// <summary>
    /// Starts at 0 if a row gives no value, because no default of 100 is set here.
    /// </summary>
    [Column(49)] public int initialStructureHpPercent { get; set; }
    /// <summary>
    /// Belongs with moduleMaxHp, as initialArmorHpPercent does with armorMaxHp. Nothing here
    /// ensures that paired arrays have the same length, so keep them equal when editing rows.
    /// </summary>
    [Column(50)] public int[]? initialModuleHpPercent { get; set; }
    [Column(51)] public int[]? initialArmorHpPercent { get; set; }
    [Column(52)] public int maxEnergy { get; set; }
    [Column(53)] public int initialEnergyPercent { get; set; }
    [Column(54)] public int energyRecover { get; set; }
    [Column(55)] public int[]? placeholderAttr { get; set; }
    [Column(56)] public string? otherAttr { get; set; }
    /// <summary>
    /// One of three model names, next to modelRN and dungeonModelRN. They are independent, so a new
    /// look for a ship may need all three changed.
    /// </summary>
    [Column(57)] public string? modelUIRN { get; set; }
    [Column(58)] public int shieldScaleParam { get; set; }
    [Column(59)] public int[]? dockOffsetVect { get; set; }
    [Column(60)] public int dockCamZoom { get; set; }
    [Column(61)] public int dockCamAngleSpeed { get; set; }

    /// <summary>Name of the simpler model that represents the ship on dungeon maps.</summary>
    [Column(62)] public string? dungeonModelRN { get; set; }

    [Column(63)] public string? dungeonPicRN { get; set; }
    [Column(64)] public int[]? tipsTags { get; set; }
    [Column(65)] public string? typeInfo { get; set; }
    [Column(66)] public string? shipDescribe { get; set; }
}

[Config]
public sealed class SpaceshipCategory : ConfigTable<SpaceshipCategory, Spaceship>;
