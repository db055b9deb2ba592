/*
 * Keeps the warehouse settings, with warehouseType as the key, so each type has one row.
 */
namespace Orv.Config;

/// <summary>Warehouse: initial and maximum capacity.</summary>
public sealed class Warehouse : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int warehouseType { get; set; }
    [Column(3)] public string? name { get; set; }
    /// <summary>
    /// Initial capacity; MaxCapacity is the upper limit, and canExpand is an int, not a bool.
    /// </summary>
    [Column(4)] public int capacity { get; set; }
    [Column(5)] public int canExpand { get; set; }
    [Column(6)] public int MaxCapacity { get; set; }
    [Column(7)] public int expandNum { get; set; }
    [Column(8)] public string? initialCost { get; set; }
}

[Config]
public sealed class WarehouseCategory : ConfigTable<WarehouseCategory, Warehouse>;
