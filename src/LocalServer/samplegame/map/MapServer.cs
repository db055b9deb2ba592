using System.Numerics;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The maps of the sample game. Component of the scene that contains the players' sessions. Sessions of players on a map
/// have a <see cref="SessionShipLink"/>.
/// </summary>
internal sealed class MapServer : Entity, IAwake, IFixedUpdate
{
    /// <summary>Table row ids of the available ships, assigned by player id.</summary>
    private static readonly int[] shipRowIds = [2001, 2011, 2021, 2002, 2012, 2022];

    private const float MinSpeed = 4;
    private const float SpeedStep = 0.35f;

    /// <summary>Distance between the start positions of ships.</summary>
    private const float StartSpacing = 4;

    public SampleMap[] Maps { get; } = [new("SampleNorth"), new("SampleSouth")];

    /// <summary>Moves the player's ship to the first map or, if it is already on a map, to the next one.</summary>
    public void Enter(Session session)
    {
        var previousMap = session.GetComponent<SessionShipLink>()?.Map;
        session.RemoveComponent<SessionShipLink>();
        var map = Maps[(Array.IndexOf(Maps, previousMap) + 1) % Maps.Length];
        var shipIndex = (int)(session.Id % shipRowIds.Length);
        var ship = new MapShip(session.Id, shipRowIds[shipIndex], MinSpeed + (shipIndex * SpeedStep), session.Send)
        {
            Place = new Vector3(shipIndex % 3, 0, shipIndex / 3) * StartSpacing,
        };
        session.Send(new M2C_StartSceneChange
        {
            SceneInstanceId = IdGenerater.Instance.GenerateInstanceId(), SceneName = map.Name,
        });
        session.Send(new M2C_CreateMyUnit { Unit = ship.CreateUnitInfo() });
        session.AddComponent<SessionShipLink, SampleMap, MapShip>(map, ship);
    }
}

internal sealed class MapServerFixedUpdateSystem : FixedUpdateSystem<MapServer>
{
    protected override void FixedUpdate(MapServer self) =>
        Array.ForEach(self.Maps, static map => map.Update(GlobalDefine.FixedDeltaTime));
}
