/*
 * Declares a guide step row, keyed by guideId, and its category class.
 */
namespace Orv.Config;

/// <summary>Step that guides the player to the location of a main quest task.</summary>
public sealed class MainTaskLink : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int guideId { get; set; }
    [Column(3)] public string? leadInfo { get; set; }
    [Column(4)] public string? stepInfo { get; set; }
    /// <summary>
    /// An int that cannot be null, so a step without a value here has 0.
    /// </summary>
    [Column(5)] public int nextId { get; set; }
    [Column(6)] public int leadUI { get; set; }
    [Column(7)] public int guideType { get; set; }
    /// <summary>
    /// An array of strings, so numeric entries need parsing; the array itself can be null.
    /// </summary>
    [Column(8)] public string[]? guideData { get; set; }
    [Column(9)] public int fingerAngle { get; set; }
    [Column(10)] public int fingerShow { get; set; }
    [Column(11)] public int systemId { get; set; }
}

[Config]
public sealed class MainTaskLinkCategory : ConfigTable<MainTaskLinkCategory, MainTaskLink>;
