/*
 * Defines a buff and its table, keyed by buffId. The row is pure data: it holds type codes, values
 * and timing, but applies none of them itself.
 */
namespace Orv.Config;

/// <summary>Buff or debuff and its appearance.</summary>
public sealed class Buff : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int buffId { get; set; }
    [Column(3)] public string? buffName { get; set; }
    [Column(4)] public string? buffInfo { get; set; }
    [Column(5)] public string? buffNote { get; set; }
    /// <summary>
    /// A text reference, whereas buffEffectRI is a number, so the two are not interchangeable.
    /// </summary>
    [Column(6)] public string? buffIconRN { get; set; }
    [Column(7)] public int showIcon { get; set; }
    [Column(8)] public int buffEffectRI { get; set; }
    [Column(9)] public int mainType { get; set; }
    [Column(10)] public int subType { get; set; }
    [Column(11)] public int debuffType { get; set; }
    [Column(12)] public int buffEffectType { get; set; }
    [Column(13)] public int buffEffectValue { get; set; }
    [Column(14)] public int buffEffectAttribute { get; set; }
    /// <summary>
    /// An int can't be null, so a time or interval that was not set reads as 0, just like an
    /// explicit 0.
    /// </summary>
    [Column(15)] public int time { get; set; }
    [Column(16)] public int interval { get; set; }
    [Column(17)] public int maxNum { get; set; }
    /// <summary>
    /// These type codes are plain integers, not enums, so the compiler won't notice when one kind
    /// is compared with another.
    /// </summary>
    [Column(18)] public int addType { get; set; }
    [Column(19)] public int workType { get; set; }
    [Column(20)] public int endType { get; set; }
    [Column(21)] public int clearType { get; set; }
    [Column(22)] public int buffGroup { get; set; }
    [Column(23)] public int buffVisualEffectType { get; set; }
    /// <summary>
    /// Text, unlike the integer buffEffectValue, and possibly null.
    /// </summary>
    [Column(24)] public string? buffVisualEffectValue { get; set; }
    [Column(25)] public int buffVisualEffectDiameter { get; set; }
}

[Config]
public sealed class BuffCategory : ConfigTable<BuffCategory, Buff>;
