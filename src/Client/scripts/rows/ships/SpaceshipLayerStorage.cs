namespace FleetClient;

/// <summary>One layer of a ship's device grid, by columns.</summary>
[ScriptRow]
public sealed partial class SpaceshipLayerTData
{
    public int Id { get; }
    public int ShipLayerPlanId { get; }
    public int LayerId { get; }
    public List<int>? Column1 { get; }
    public List<int>? Column2 { get; }
    public List<int>? Column3 { get; }
    public List<int>? Column4 { get; }
    public List<int>? Column5 { get; }
    public List<int>? Column6 { get; }
    public List<int>? Column7 { get; }
    public List<int>? Column8 { get; }
}

[ScriptPort]
public interface SpaceshipLayerStorageI
{
    List<SpaceshipLayerTData>? GetDatasByShipLayerPlanId(int shipLayerPlanId);
}

/// <summary>Reads the device grid layers of ships from the Lua scripts.</summary>
public sealed class SpaceshipLayerStorage : ScriptStorage<SpaceshipLayerStorage, SpaceshipLayerStorageI>
{
    public List<SpaceshipLayerTData>? GetDatasByShipLayerPlanId(int shipLayerPlanId) =>
        Port?.GetDatasByShipLayerPlanId(shipLayerPlanId);
}
