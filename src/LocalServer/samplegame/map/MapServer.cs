using System.Numerics;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// The maps of the sample game. Component of the scene that contains the players' sessions. Sessions of players on a map
/// have a <see cref="MapPassenger"/>.
/// </summary>
internal sealed class MapServer : Entity, IAwake, IFixedUpdate
{
    /// <summary>Table row ids of the available ships, assigned by player id.</summary>
    private static readonly int[] rows = [2001, 2011, 2021, 2002, 2012, 2022];

    private const float LeastSpeed = 4;
    private const float SpeedStep = 0.35f;

    /// <summary>Distance between the start positions of ships.</summary>
    private const float Gap = 4;

    public SampleMap[] Maps { get; } = [new("SampleNorth"), new("SampleSouth")];

    /// <summary>Moves the player's ship to the first map or, if it is already on a map, to the next one.</summary>
    public void Enter(Session session)
    {
        var before = session.GetComponent<MapPassenger>()?.Map;
        session.RemoveComponent<MapPassenger>();
        var map = Maps[(Array.IndexOf(Maps, before) + 1) % Maps.Length];
        var number = (int)(session.Id % rows.Length);
        var ship = new MapShip(session.Id, rows[number], LeastSpeed + (number * SpeedStep), session.Send)
        {
            Place = new Vector3(number % 3, 0, number / 3) * Gap,
        };
        session.Send(new M2C_StartSceneChange
        {
            SceneInstanceId = IdGenerater.Instance.GenerateInstanceId(), SceneName = map.Name,
        });
        session.Send(new M2C_CreateMyUnit { Unit = ship.Describe() });
        session.AddComponent<MapPassenger, SampleMap, MapShip>(map, ship);
    }
}

internal sealed class MapServerFixedUpdateSystem : FixedUpdateSystem<MapServer>
{
    protected override void FixedUpdate(MapServer self) =>
        Array.ForEach(self.Maps, static map => map.Step(GlobalDefine.FixedDeltaTime));
}
