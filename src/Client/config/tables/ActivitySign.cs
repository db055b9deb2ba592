/*
 * Holds sign-in rewards, one row for a day within a group: signGroup and day form the key, so day
 * numbers can repeat in different groups.
 */
namespace Orv.Config;

/// <summary>Reward for one day of a sign-in activity.</summary>
public sealed class ActivitySign : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int signGroup { get; set; }
    [KeyColumn(3)] public int day { get; set; }
    [Column(4)] public string? reward { get; set; }
    [Column(5)] public string? remark { get; set; }
    [Column(6)] public int isRare { get; set; }
}

[Config]
public sealed class ActivitySignCategory : MultiKeyTable<ActivitySignCategory, ActivitySign>;
