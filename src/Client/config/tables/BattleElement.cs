namespace Orv.Config;

/// <summary>Object on the battlefield that isn't a ship, such as an asteroid.</summary>
public sealed class BattleElement : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int elementId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public int entityType { get; set; }

    /// <summary>1 if ships can target the object.</summary>
    [Column(5)] public int canAimed { get; set; }

    [Column(6)] public int[]? effectET { get; set; }
    [Column(7)] public int maxHp { get; set; }
    [Column(8)] public int damagePercent { get; set; }
    [Column(9)] public int areaRange { get; set; }
    [Column(10)] public int[]? areaBuff { get; set; }
    [Column(11)] public int buffInterval { get; set; }

    /// <summary>Name of its model, and of the file with the model's colliders and firing points.</summary>
    [Column(12)] public string? skillRN { get; set; }

    [Column(13)] public string? explosionEffectRN { get; set; }
    [Column(14)] public string? explosionEffectRN2 { get; set; }
    [Column(15)] public string? areaEffectRN { get; set; }
    [Column(16)] public string? explosionAudioRN { get; set; }
    [Column(17)] public int[]? scalingFactors { get; set; }

    /// <summary>Distance that the object travels before it disappears.</summary>
    [Column(18)] public int lifeDistance { get; set; }

    [Column(19)] public int lifeTime { get; set; }
}

[Config]
public sealed class BattleElementCategory : ConfigTable<BattleElementCategory, BattleElement>;
