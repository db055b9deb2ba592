namespace Orv.Config;

/// <summary>A drone or a satellite that a device launches.</summary>
public sealed class Drone : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int droneId { get; set; }
    [Column(3)] public string? name { get; set; }

    /// <summary>The name of its model and of its role data.</summary>
    [Column(4)] public string? modelRN { get; set; }

    [Column(5)] public int droneLaunchSound { get; set; }
    [Column(6)] public int droneFlightSound { get; set; }
    [Column(7)] public string? trailRN { get; set; }
    [Column(8)] public string? shipInfo { get; set; }

    /// <summary>The device that it carries.</summary>
    [Column(9)] public int device { get; set; }

    [Column(10)] public int maxMoveSpeed { get; set; }
    [Column(11)] public int maxRoteSpeed { get; set; }

    /// <summary>A DroneCombatType: 1 circles, 2 keeps its distance, 4 works with others, 5 bombs.</summary>
    [Column(12)] public int combatType { get; set; }

    [Column(13)] public int combatDistance { get; set; }

    /// <summary>Milliseconds that a satellite lasts.</summary>
    [Column(14)] public int combatTime { get; set; }

    [Column(15)] public int followMasterDisappear { get; set; }

    /// <summary>The drones that it breaks into: their number in this table and how many.</summary>
    [Column(16)] public int[]? destroySplit { get; set; }

    [Column(17)] public int[]? returnVoyageBuff { get; set; }
}

[Config]
public sealed class DroneCategory : ConfigTable<DroneCategory, Drone>;
