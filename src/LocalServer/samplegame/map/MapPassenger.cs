using Orv;

namespace FleetClient.LocalServer;

/// <summary>Links a session to its ship. The ship leaves the map when the session ends.</summary>
internal sealed class MapPassenger : Entity, IAwake<SampleMap, MapShip>, IDestroy
{
    public SampleMap Map { get; set; } = null!;

    public MapShip Ship { get; set; } = null!;
}

internal sealed class MapPassengerAwakeSystem : AwakeSystem<MapPassenger, SampleMap, MapShip>
{
    protected override void Awake(MapPassenger self, SampleMap map, MapShip ship)
    {
        (self.Map, self.Ship) = (map, ship);
        map.Add(ship);
    }
}

internal sealed class MapPassengerDestroySystem : DestroySystem<MapPassenger>
{
    protected override void Destroy(MapPassenger self) => self.Map.Remove(self.Ship);
}
