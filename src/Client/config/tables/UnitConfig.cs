namespace Orv.Config;

/// <summary>Battle unit other than a ship, drone or battlefield object.</summary>
public sealed class UnitConfig : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int roleType { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? desc { get; set; }

    /// <summary>Name of the file with the colliders and firing points of its model.</summary>
    [Column(5)] public string? resName { get; set; }

    [Column(6)] public int campId { get; set; }
    [Column(7)] public int[]? skillIds { get; set; }
    [Column(8)] public int[]? center { get; set; }
    [Column(9)] public bool isOpen { get; set; }
}

[Config]
public sealed class UnitConfigCategory : ConfigTable<UnitConfigCategory, UnitConfig>
{
    /// <summary>
    /// Returns the row of a unit, and loads the table on first use. If there is no row, logs an error and returns null; don't
    /// create the unit then.
    /// </summary>
    public static UnitConfig? Find(int configId)
    {
        if (Instance is null)
        {
            ConfigComponent.Instance?.LoadConfig(typeof(UnitConfigCategory));
        }

        var row = Instance?.Get(configId);
        if (row is null)
        {
            Log.Error($"UnitConfig has no row {configId}.");
        }

        return row;
    }
}
