/*
 * Keeps the training battles, found by trainingId, while battleId names the battle itself. The
 * unlock condition and the reward are text that may be null and needs parsing before use.
 */
namespace Orv.Config;

/// <summary>Training battle: purpose, unlock condition and reward.</summary>
public sealed class Training : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int trainingId { get; set; }
    [Column(3)] public int trainingType { get; set; }
    [Column(4)] public string? trainingProgram { get; set; }
    [Column(5)] public string? trainingPurpose { get; set; }
    [Column(6)] public string? unlockCondition { get; set; }
    [Column(7)] public int battleId { get; set; }
    [Column(8)] public string? reward { get; set; }
}

[Config]
public sealed class TrainingCategory : ConfigTable<TrainingCategory, Training>;
