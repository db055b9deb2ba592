/*
 * Holds the steps of the beginner tutorial, one row per guideId. The steps form a chain through
 * nextId, and each step carries its trigger, what it shows and its checks. The order of the
 * tutorial therefore comes from the links and not from the order of the rows.
 */
namespace Orv.Config;

/// <summary>One step of the beginner tutorial.</summary>
public sealed class GuideBook : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int guideId { get; set; }
    /// <summary>
    /// The guideId of the step that follows. If step 10 has 20 here, GuideBookCategory has to be
    /// asked for 20 next, so removing a step means redirecting the rows that point to it.
    /// </summary>
    [Column(3)] public int nextId { get; set; }
    [Column(4)] public string? stage { get; set; }
    [Column(5)] public string? stepDesc { get; set; }
    [Column(6)] public int triggerType { get; set; }
    /// <summary>
    /// Numbers that go with triggerType. Can be null, as can triggerLevel.
    /// </summary>
    [Column(7)] public int[]? triggerData { get; set; }
    [Column(8)] public int[]? triggerLevel { get; set; }
    [Column(9)] public int panelId { get; set; }
    [Column(10)] public string? triggerUI { get; set; }
    [Column(11)] public int guideType { get; set; }
    [Column(12)] public string? guideData { get; set; }
    [Column(13)] public string? guideEffect { get; set; }
    [Column(14)] public int guideEffectDelay { get; set; }
    [Column(15)] public int mask { get; set; }
    [Column(16)] public int fingerAngle { get; set; }
    [Column(17)] public int[]? offsetPos { get; set; }
    [Column(18)] public int voiceType { get; set; }
    [Column(19)] public string? voiceIcon { get; set; }
    [Column(20)] public string? voiceDesc { get; set; }
    [Column(21)] public int[]? voicePoint { get; set; }
    [Column(22)] public int voiceTime { get; set; }
    [Column(23)] public string? sound { get; set; }
    [Column(24)] public int[]? reward { get; set; }
    [Column(25)] public int skip { get; set; }
    [Column(26)] public int breakOff { get; set; }
    [Column(27)] public int recallId { get; set; }
    [Column(28)] public int upLoading { get; set; }
    [Column(29)] public int checkType { get; set; }
    [Column(30)] public int[]? checkDate { get; set; }
    [Column(31)] public int stepType { get; set; }
    [Column(32)] public string? clickLogic { get; set; }
    [Column(33)] public int[]? autoSkipto { get; set; }
}

[Config]
public sealed class GuideBookCategory : ConfigTable<GuideBookCategory, GuideBook>;
