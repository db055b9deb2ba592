/*
 * Controls when and how often events of certain types appear, one row per controllerId. A row
 * selects events by tag and limits their number, so it works with groups of events and not with
 * single stages.
 */
namespace Orv.Config;

/// <summary>Time and number of appearances for certain event types.</summary>
public sealed class EventTimeController : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int controllerId { get; set; }
    [Column(3)] public string? controllerNote { get; set; }
    [Column(4)] public int controllerType { get; set; }
    [Column(5)] public string? controllerParameter { get; set; }
    /// <summary>
    /// An int, although the isAuto column next to it is a bool. Code that tests it must compare
    /// numbers.
    /// </summary>
    [Column(6)] public int isWork { get; set; }
    [Column(7)] public bool isAuto { get; set; }
    [Column(8)] public string? workPrecondition { get; set; }
    [Column(9)] public int[]? optionalEventTag { get; set; }
    [Column(10)] public string? eventTagMaxNum { get; set; }
    [Column(11)] public int generateMaxNum { get; set; }
    [Column(12)] public int[]? numRange { get; set; }
}

[Config]
public sealed class EventTimeControllerCategory : ConfigTable<EventTimeControllerCategory, EventTimeController>;
