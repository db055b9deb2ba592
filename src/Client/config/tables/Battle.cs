/*
 * Describes battles and keeps them in a table keyed by battleId. RowFormat loads a row field by
 * field: it finds the property by column number and skips numbers that no property has. Rows of
 * other tables are named only by id, as in battleElement, and nothing in this class checks that
 * those rows exist.
 */
namespace Orv.Config;

/// <summary>Definition of a battle: location, player settings, loading screens, missions and enemies.</summary>
public sealed class Battle : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// The key comes from field 2 and not from Id, so an Id can't stand in for a battleId.
    /// </summary>
    [KeyColumn(2)] public int battleId { get; set; }
    [Column(3)] public string? battleName { get; set; }
    [Column(4)] public string? battleDescription { get; set; }
    [Column(5)] public int armamentCostType { get; set; }
    [Column(6)] public int difficultyGroupId { get; set; }
    [Column(7)] public int referPower { get; set; }

    /// <summary>1 if the server simulates the battle, otherwise the client does.</summary>
    [Column(8)] public int isNetwork { get; set; }

    [Column(9)] public int[]? battleMapRI { get; set; }
    /// <summary>
    /// Elements of a list are expected next to each other in the data. If field 10 turns up again
    /// after other fields, when the list already has elements, RowFormat sorts the fields and reads
    /// the whole row again from the start.
    /// </summary>
    [Column(10)] public string[]? sceneRNs { get; set; }
    [Column(11)] public int length { get; set; }
    [Column(12)] public int width { get; set; }
    [Column(13)] public int battleTime { get; set; }
    [Column(14)] public int[]? playerInitialPoint { get; set; }
    [Column(15)] public int[]? playerInitialDirection { get; set; }
    [Column(16)] public int enemyMaxNum { get; set; }
    [Column(17)] public int hasPrepareStage { get; set; }
    [Column(18)] public string[]? beginLoadingRNs { get; set; }

    /// <summary>Ids of the loading screens for entering the battle; one is chosen at random.</summary>
    [Column(19)] public int[]? beginLoading { get; set; }

    [Column(20)] public string? openingSkillTips { get; set; }
    [Column(21)] public string? openingTips { get; set; }
    [Column(22)] public string? openingTitle { get; set; }
    [Column(23)] public int[]? openingLocation { get; set; }
    [Column(24)] public int[]? openingTitleLocation { get; set; }
    [Column(25)] public string[]? endingLoadingRNs { get; set; }

    /// <summary>Ids of the loading screens for leaving the battle; one is chosen at random.</summary>
    [Column(26)] public int[]? endingLoading { get; set; }

    [Column(27)] public string? endingSkillTips { get; set; }
    [Column(28)] public string? endingTips { get; set; }
    [Column(29)] public string? endingTitle { get; set; }
    [Column(30)] public int[]? endingLocation { get; set; }
    [Column(31)] public int[]? endingTitleLocation { get; set; }
    [Column(32)] public int missionFinishType { get; set; }
    [Column(33)] public string? targetMissionParams { get; set; }
    [Column(34)] public string? endMissionParams { get; set; }
    [Column(35)] public string[]? missionDescription { get; set; }
    [Column(36)] public int[]? rivalryPoint { get; set; }
    [Column(37)] public int enemyPlanId { get; set; }
    [Column(38)] public int[]? playerSpaceship { get; set; }
    [Column(39)] public int[]? battleEnviromentBuff { get; set; }

    /// <summary>Ids of the plans for battlefield objects (<see cref="BattleElementPlan"/>).</summary>
    [Column(40)] public int[]? battleElement { get; set; }
    /// <summary>
    /// Null if the field is absent, but an empty string if it was stored with length 0, so code
    /// that tests for a missing condition has to handle both.
    /// </summary>
    [Column(41)] public string? eventCondition { get; set; }
    [Column(42)] public int[]? eventProbability { get; set; }
    [Column(43)] public string? battleSpecialEvent { get; set; }
    [Column(44)] public int[]? bcInitFocusPos { get; set; }
    [Column(45)] public int bcInitZoom { get; set; }
    [Column(46)] public int bcInitRotationY { get; set; }
    [Column(47)] public int[]? battleCameraPoint { get; set; }
    [Column(48)] public int[]? battleCameraAngle { get; set; }
    /// <summary>
    /// Encoded as a varint, like the int flags such as isNetwork. A stored value other than 0 reads
    /// as true; false is left out on writing and comes back as the default.
    /// </summary>
    [Column(49)] public bool opCameraTarget { get; set; }
    [Column(50)] public int[]? opCameraTargetPoint { get; set; }
    [Column(51)] public int opCameraTargetDir { get; set; }
    [Column(52)] public string? opCameraPathRN { get; set; }
    [Column(53)] public bool hideEscape { get; set; }
    [Column(54)] public string? battleBgmRN { get; set; }
    [Column(55)] public int taskTipshowtime { get; set; }
    [Column(56)] public int[]? battleDisplay { get; set; }
    [Column(57)] public string? spaceshipLimit { get; set; }
    [Column(58)] public string? enemyPreview { get; set; }
    [Column(59)] public string? battleDescPreview { get; set; }
    [Column(60)] public int insure { get; set; }
    /// <summary>
    /// Highest column number of the class, so RowFormat's lookup array has 62 entries, 0 to 61. A
    /// field 62 in the data is skipped until a property has that number.
    /// </summary>
    [Column(61)] public int automaticBattle { get; set; }
}

[Config]
public sealed class BattleCategory : ConfigTable<BattleCategory, Battle>;
