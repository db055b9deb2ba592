/*
 * Stores start settings as pairs of name and text, keyed by Id, so finding one by settingName
 * takes a search.
 */
namespace Orv.Config;

/// <summary>Named value with which new players start.</summary>
public sealed class PlayerInitialization : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? remark { get; set; }
    [Column(3)] public string? settingName { get; set; }
    /// <summary>
    /// Text for numeric settings too, so the reader converts it.
    /// </summary>
    [Column(4)] public string? value { get; set; }
}

[Config]
public sealed class PlayerInitializationCategory : ConfigTable<PlayerInitializationCategory, PlayerInitialization>;
