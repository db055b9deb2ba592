/*
 * Defines a captain and its table, keyed by captainId. Skills, relations, skins and stories are
 * not embedded: the row holds group numbers, and those groups have tables of their own.
 */
namespace Orv.Config;

/// <summary>Captain: description, skills and place in the collection.</summary>
public sealed class Captain : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int captainId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public int captainInfluence { get; set; }
    [Column(5)] public int captainSex { get; set; }
    [Column(6)] public int mainType { get; set; }
    [Column(7)] public int subType { get; set; }
    /// <summary>
    /// CaptainRank has a rarity in its key beside the rank, so a rank alone doesn't determine a row
    /// there.
    /// </summary>
    [Column(8)] public int rare { get; set; }
    [Column(9)] public int baseRank { get; set; }
    [Column(10)] public int maxRank { get; set; }
    [Column(11)] public int career { get; set; }
    [Column(12)] public string? desc { get; set; }
    [Column(13)] public string? iconRN { get; set; }
    [Column(14)] public string? baseAttribute { get; set; }
    /// <summary>
    /// CaptainSkill has a key column of this name, but a second one for the level, so this number
    /// stands for a group of rows and not for one skill level.
    /// </summary>
    [Column(15)] public int skillGroupId { get; set; }
    [Column(16)] public int aideSkillGroupId { get; set; }
    [Column(17)] public int templateId { get; set; }
    [Column(18)] public string? unlock { get; set; }
    [Column(19)] public int relationGroupId { get; set; }
    /// <summary>
    /// Like storyGroupId, this names a group: CaptainSkin needs a skinId as well to identify one
    /// skin.
    /// </summary>
    [Column(20)] public int skinGroupId { get; set; }
    [Column(21)] public int storyGroupId { get; set; }
    [Column(22)] public int fragmentId { get; set; }
    [Column(23)] public int compoundNum { get; set; }
    [Column(24)] public int convertNum { get; set; }
    [Column(25)] public string? exclusiveItem { get; set; }
    [Column(26)] public int isShow { get; set; }
    [Column(27)] public int[]? dropInfoList { get; set; }
}

[Config]
public sealed class CaptainCategory : ConfigTable<CaptainCategory, Captain>;
