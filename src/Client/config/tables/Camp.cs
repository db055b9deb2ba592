/*
 * Defines a faction and its table, keyed by campId. Prestige, plans and shop are held as bare
 * numbers, which this class doesn't resolve to rows.
 */
namespace Orv.Config;

/// <summary>Faction with which the player can gain prestige: texts, images, unlock condition, shop and reward plan.</summary>
public sealed class Camp : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int campId { get; set; }
    [Column(3)] public string? campName { get; set; }
    [Column(4)] public string? campIntro { get; set; }
    [Column(5)] public string? campIcon { get; set; }
    [Column(6)] public string? campPic { get; set; }
    /// <summary>
    /// An int, not a bool, so conditions must compare it with a number. The same goes for
    /// isUnlocked, which is held apart from the text of unlockCondition.
    /// </summary>
    [Column(7)] public int isShow { get; set; }
    [Column(8)] public int isUnlocked { get; set; }
    [Column(9)] public string? unlockCondition { get; set; }
    [Column(10)] public int prestigeId { get; set; }
    [Column(11)] public int rewardPlanId { get; set; }
    [Column(12)] public int infoPlanId { get; set; }
    [Column(13)] public int shopId { get; set; }
}

[Config]
public sealed class CampCategory : ConfigTable<CampCategory, Camp>;
