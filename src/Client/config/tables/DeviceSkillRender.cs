/*
 * Describes how device skills look and move, one DeviceSkillRender per row, with
 * DeviceSkillRenderCategory as the table that holds the rows. The row class has no logic of its
 * own: the number in each attribute ties a property to its column.
 */
namespace Orv.Config;

/// <summary>Appearance and movement of a device skill. Not used by battles, which read the skill data instead.</summary>
public sealed class DeviceSkillRender : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    /// <summary>
    /// This column is the key of the row, not Id. A row class with one KeyColumn goes with
    /// ConfigTable, one with two goes with MultiKeyTable.
    /// </summary>
    [KeyColumn(2)] public int skillRenderId { get; set; }
    [Column(3)] public string? deviceName { get; set; }
    [Column(4)] public int skillType { get; set; }
    [Column(5)] public string? skillRN { get; set; }
    [Column(6)] public string? trailRN { get; set; }
    [Column(7)] public string? hitEffectRN { get; set; }
    /// <summary>
    /// Stays null if nothing sets it, whereas an unset int column reads as 0 and can't be told from
    /// a stored 0.
    /// </summary>
    [Column(8)] public int[]? scalingFactors { get; set; }
    [Column(9)] public int cycleGenerationTime { get; set; }
    [Column(10)] public int perShootNumber { get; set; }
    [Column(11)] public int virtualMuzzleNum { get; set; }
    [Column(12)] public int lifeTime { get; set; }
    [Column(13)] public int lifeTDistance { get; set; }
    [Column(14)] public int maxSpeed { get; set; }
    [Column(15)] public int penetrationType { get; set; }
    [Column(16)] public int penetrationRate { get; set; }
    [Column(17)] public int penetrationLv { get; set; }
    [Column(18)] public int rangeOfAction { get; set; }
    [Column(19)] public int transitionValue { get; set; }
    [Column(20)] public int guideTime { get; set; }
    [Column(21)] public int guideAngularSpeed { get; set; }
    [Column(22)] public int haloType { get; set; }
    [Column(23)] public int haloRange { get; set; }
    [Column(24)] public int haloDuration { get; set; }
    [Column(25)] public int haloInterval { get; set; }
}

/// <summary>
/// The attribute belongs on the table class, not on the row class. ConfigTable takes the table
/// class itself as its first type argument, so a table copied from this one must change both names.
/// </summary>
[Config]
public sealed class DeviceSkillRenderCategory : ConfigTable<DeviceSkillRenderCategory, DeviceSkillRender>;
