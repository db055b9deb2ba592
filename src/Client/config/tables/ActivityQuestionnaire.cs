/*
 * Holds player surveys, identified by QuestionnaireGroup and QuestionnaireNumber together; neither
 * is enough alone, and Id is an ordinary column.
 */
namespace Orv.Config;

/// <summary>Player survey: opening times, link and reward.</summary>
public sealed class ActivityQuestionnaire : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int QuestionnaireGroup { get; set; }
    /// <summary>
    /// Second part of the key, because RowFormat.Keys follows the column numbers. Swapping numbers
    /// 2 and 3 would also swap the order of the keys.
    /// </summary>
    [KeyColumn(3)] public int QuestionnaireNumber { get; set; }
    [Column(4)] public string? QuestionnaireName { get; set; }
    [Column(5)] public int timeType { get; set; }
    [Column(6)] public int holdTime { get; set; }
    [Column(7)] public string? openTime { get; set; }
    [Column(8)] public string? closeTime { get; set; }
    [Column(9)] public int timeShow { get; set; }
    [Column(10)] public string? unlock { get; set; }
    [Column(11)] public string? reward { get; set; }
    [Column(12)] public string? link { get; set; }
}

[Config]
public sealed class ActivityQuestionnaireCategory : MultiKeyTable<ActivityQuestionnaireCategory, ActivityQuestionnaire>;
