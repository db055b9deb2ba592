using Orv;

namespace FleetClient.LocalServer;

/// <summary>Links a session to its ship. The ship leaves the map when the session ends.</summary>
internal sealed class SessionShipLink : Entity, IAwake<SampleMap, MapShip>, IDestroy
{
    public SampleMap Map { get; set; } = null!;

    public MapShip Ship { get; set; } = null!;
}

internal sealed class SessionShipLinkAwakeSystem : AwakeSystem<SessionShipLink, SampleMap, MapShip>
{
    protected override void Awake(SessionShipLink self, SampleMap map, MapShip ship)
    {
        (self.Map, self.Ship) = (map, ship);
        map.Add(ship);
    }
}

internal sealed class SessionShipLinkDestroySystem : DestroySystem<SessionShipLink>
{
    protected override void Destroy(SessionShipLink self) => self.Map.Remove(self.Ship);
}
