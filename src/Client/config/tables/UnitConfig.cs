namespace Orv.Config;

/// <summary>A unit of a battle that is neither ship nor drone nor element.</summary>
public sealed class UnitConfig : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public int roleType { get; set; }
    [Column(3)] public string? name { get; set; }
    [Column(4)] public string? desc { get; set; }

    /// <summary>The name of its role data.</summary>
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
    /// The row of a unit. No start loads this table, so the first call does. A unit without a row is logged as an error
    /// and must not be made.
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
