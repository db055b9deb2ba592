namespace Orv.Config;

/// <summary>Character that appears in the scene of an event: image, start position, direction and target.</summary>
public sealed class EventDisplayTemplate : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int templateId { get; set; }
    [KeyColumn(3)] public int targetId { get; set; }
    [Column(4)] public string? icon { get; set; }
    [Column(5)] public int isPlayer { get; set; }
    [Column(6)] public int behaviorType { get; set; }
    [Column(7)] public int[]? initialPosition { get; set; }
    [Column(8)] public int[]? direction { get; set; }
    [Column(9)] public int[]? targetPosition { get; set; }
}

[Config]
public sealed class EventDisplayTemplateCategory : MultiKeyTable<EventDisplayTemplateCategory, EventDisplayTemplate>;
