/*
 * Holds text fragments grouped by type; the key is Id, so picking within one type means filtering
 * rows.
 */
namespace Orv.Config;

/// <summary>Part of a randomly generated name.</summary>
public sealed class RandomName : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int type { get; set; }
    [Column(3)] public string? text { get; set; }
}

[Config]
public sealed class RandomNameCategory : ConfigTable<RandomNameCategory, RandomName>;
