/*
 * Keeps the events of the ultra challenge, found by eventId. Each row ties one battle to a
 * description, a set of devices and a damage range.
 */
namespace Orv.Config;

/// <summary>Event of the ultra challenge: battle, devices and damage range.</summary>
public sealed class UltraChallengeEvent : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int eventId { get; set; }
    [Column(3)] public string? eventName { get; set; }
    [Column(4)] public string? eventImageRN { get; set; }
    [Column(5)] public string? eventDesc { get; set; }
    [Column(6)] public int[]? deviceId { get; set; }
    [Column(7)] public int BattleId { get; set; }
    /// <summary>
    /// Nullable array of unchecked length, so test both before reading its ends.
    /// </summary>
    [Column(8)] public int[]? damageRange { get; set; }
}

[Config]
public sealed class UltraChallengeEventCategory : ConfigTable<UltraChallengeEventCategory, UltraChallengeEvent>;
