namespace Orv.Config;

/// <summary>Object on a dungeon map: a fortress, gate, planet, resource or fleet.</summary>
public sealed class DungeonElement : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int elementId { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? info { get; set; }
    [Column(5)] public string? note { get; set; }

    /// <summary>Type of the object: 6 = black market, 7 = boss. These two aren't part of the scenery.</summary>
    [Column(6)] public int elementType { get; set; }

    /// <summary>Name of the object's 3D model.</summary>
    [Column(7)] public string? model { get; set; }

    /// <summary>Name of the sprite that represents a fleet.</summary>
    [Column(8)] public string? icon { get; set; }

    [Column(9)] public string? pic { get; set; }
    [Column(10)] public int level { get; set; }
    [Column(11)] public string? goods { get; set; }

    /// <summary>Maximum quantity that the object can hold if it is a resource.</summary>
    [Column(12)] public int goodsMaxNum { get; set; }

    /// <summary>Displayed goods: icon id, and quality starting at 1.</summary>
    [Column(13)] public int[]? goodsTips { get; set; }

    [Column(14)] public int[]? spaceships { get; set; }
    [Column(15)] public int groupType { get; set; }

    /// <summary>Marks special fleets: 1 = has a key, 2 = boss.</summary>
    [Column(16)] public int tab { get; set; }

    [Column(17)] public int battleCoin { get; set; }
    [Column(18)] public int gveScore { get; set; }
    [Column(19)] public int legionMoney { get; set; }
    [Column(20)] public string? firstKillReward { get; set; }
    [Column(21)] public int shipyardNum { get; set; }

    /// <summary>The product of this and <see cref="innerDistance"/>, in ten-thousandths, is the object's size.</summary>
    [Column(22)] public int anchorDistance { get; set; }

    [Column(23)] public int innerDistance { get; set; }
    [Column(24)] public int attackDistance { get; set; }
    [Column(25)] public int difficultyGroupId { get; set; }
    [Column(26)] public string? guardFleets { get; set; }
    [Column(27)] public int[]? gveMorale { get; set; }
    [Column(28)] public string? occupyReward { get; set; }
}

[Config]
public sealed class DungeonElementCategory : ConfigTable<DungeonElementCategory, DungeonElement>;
