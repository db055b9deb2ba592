/*
 * Holds the missions of the home map, one row per missionID. Missions are also gathered in groups,
 * but GalaxyMissionCategory doesn't use the group as a key, so finding the members of a group
 * means going through the rows.
 */
namespace Orv.Config;

/// <summary>Mission on the home map: trigger, goal and reward.</summary>
public sealed class GalaxyMission : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [Column(2)] public int missionGroup { get; set; }
    [Column(3)] public string? groupName { get; set; }
    /// <summary>
    /// The key is the fourth column here. Its number must stay with the property if the properties
    /// are reordered.
    /// </summary>
    [KeyColumn(4)] public int missionID { get; set; }
    [Column(5)] public int missionType { get; set; }
    [Column(6)] public string? name { get; set; }
    [Column(7)] public string? behaviorInfo { get; set; }
    [Column(8)] public string? backgroundInfo { get; set; }
    [Column(9)] public string? triggerType { get; set; }
    [Column(10)] public int isShow { get; set; }
    [Column(11)] public int[]? loseAfter { get; set; }
    [Column(12)] public string? location { get; set; }
    [Column(13)] public int[]? createTargetId { get; set; }
    [Column(14)] public int[]? createEventId { get; set; }
    [Column(15)] public int behaviorType { get; set; }
    /// <summary>
    /// Array of numbers that belongs to behaviorType, so read the type first and then the values.
    /// It can be null.
    /// </summary>
    [Column(16)] public int[]? behaviorValue { get; set; }
    [Column(17)] public string? missionReward { get; set; }
    [Column(18)] public int openNotice { get; set; }
    [Column(19)] public int endNotice { get; set; }
    [Column(20)] public int triggerEffect { get; set; }
    [Column(21)] public int finishEffect { get; set; }
    [Column(22)] public int isAbandon { get; set; }
    [Column(23)] public int abandonType { get; set; }
}

[Config]
public sealed class GalaxyMissionCategory : ConfigTable<GalaxyMissionCategory, GalaxyMission>;
