namespace Orv.Config;

/// <summary>Drone or satellite launched by a device.</summary>
public sealed class Drone : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int droneId { get; set; }
    [Column(3)] public string? name { get; set; }

    /// <summary>Name of its model, and of the file with the model's colliders and firing points.</summary>
    [Column(4)] public string? modelRN { get; set; }

    [Column(5)] public int droneLaunchSound { get; set; }
    [Column(6)] public int droneFlightSound { get; set; }
    [Column(7)] public string? trailRN { get; set; }
    [Column(8)] public string? shipInfo { get; set; }

    /// <summary>Id of the device that the drone carries, such as its weapon.</summary>
    [Column(9)] public int device { get; set; }

    [Column(10)] public int maxMoveSpeed { get; set; }
    [Column(11)] public int maxRoteSpeed { get; set; }

    /// <summary>Value of DroneCombatType: 1 = circles, 2 = keeps its distance, 4 = cooperates, 5 = drops bombs.</summary>
    [Column(12)] public int combatType { get; set; }

    [Column(13)] public int combatDistance { get; set; }

    /// <summary>Lifetime of a satellite in milliseconds.</summary>
    [Column(14)] public int combatTime { get; set; }

    [Column(15)] public int followMasterDisappear { get; set; }

    /// <summary>Smaller drones that it splits into when it is destroyed: their id and number.</summary>
    [Column(16)] public int[]? destroySplit { get; set; }

    [Column(17)] public int[]? returnVoyageBuff { get; set; }
}

[Config]
public sealed class DroneCategory : ConfigTable<DroneCategory, Drone>;
