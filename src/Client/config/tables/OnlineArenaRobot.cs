namespace Orv.Config;

/// <summary>Computer-controlled fleet, used by the online arena when no opponent is found.</summary>
public sealed class OnlineArenaRobot : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int[]? score { get; set; }
    [Column(3)] public string? remark { get; set; }
    [Column(4)] public int[]? spaceshipId { get; set; }
    [Column(5)] public int difficultyGroupId { get; set; }
    [Column(6)] public int buffLevel { get; set; }
}

[Config]
public sealed class OnlineArenaRobotCategory : ConfigTable<OnlineArenaRobotCategory, OnlineArenaRobot>;
