/*
 * Stages a fleet battle for watching how ships steer. Circle starts a new battle with harmless
 * weapons, while CrossCenter and Arrive give orders to the ships of the running one. The remaining
 * buttons change the speed and show or hide the flight lines and the weapon status.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Two groups of eight ships that do no damage, to watch their movement: they circle targets, avoid each other, follow
/// crossing paths, and arrive. <see cref="FlightLines"/> draws their orbits and paths.
/// </summary>
internal sealed class FleetsPage : BattleStagePage
{
    private const float Zoom = 900f;
    private const float FieldEdge = 320f;

    /// <summary>
    /// Eight ids for each side. Some repeat, so one kind of ship can appear more than once.
    /// </summary>
    private static readonly int[] playerShips = [2001, 2011, 2021, 2031, 2002, 2012, 2022, 2001];
    private static readonly int[] enemyShips = [2101, 2102, 2103, 2101, 2102, 2103, 2101, 2102];

    public override string Title => "Battle: eight against eight";

    public override int Order => 50;

    protected override void Open(SceneObject root, Canvas canvas)
    {
        var lines = root.AddComponent<FlightLines>();
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        UiKit.Button(row, "Circle", Circle);
        UiKit.Button(row, "Cross paths", CrossCenter);
        UiKit.Button(row, "Arrive", Arrive);
        UiKit.Button(row, "Normal speed", () => Stage!.Speed = 1f);
        UiKit.Button(row, "Fast", () => Stage!.Speed = 4f);
        UiKit.Button(row, "Pause", () => Stage!.Speed = 0f);
        UiKit.Button(row, "Flight paths", () => lines.Enabled = !lines.Enabled);
        var weapons = UiKit.Text(canvas, "", UiTheme.SmallSize, TextAnchor.UpperRight);
        weapons.UiRect.Fill(0f, 40f, 40f, 40f);
        weapons.Owner.AddComponent<WeaponStatusLabel>();
        weapons.Owner.Active = false;
        UiKit.Button(row, "Weapons", () => weapons.Owner.Active = !weapons.Owner.Active);
        Circle();
    }

    /// <summary>
    /// Asks for the living ships on every use, because Circle replaces them. Empty if there are
    /// none.
    /// </summary>
    private static List<Spaceship> Ships => SPManager.Instance.GetAllAliveSPs() ?? [];

    private void Circle()
    {
        var fight = TestFights.BuildFleetBattle(playerShips, enemyShips, BattleStage.RoleId);
        // Sets the lowest and highest damage of every device to 0, so that no ship is lost and the
        // movement can go on. This has to happen before Show takes the message.
        foreach (var stat in fight.ship.SelectMany(static ship => ship.device).SelectMany(static device => device.@base!.attrs))
        {
            if ((AttributeTypeEnum)stat.id is AttributeTypeEnum.Device_MinDamage or AttributeTypeEnum.Device_MaxDamage)
            {
                stat.value = 0;
            }
        }

        Stage!.Show(fight);
        BattleCameraManager.Instance.SetParam(default, Zoom, 0f);
    }

    /// <summary>Sends every ship through the centre to the opposite side.</summary>
    private static void CrossCenter()
    {
        foreach (var ship in Ships)
        {
            // A ship at (200, 0, 0) is sent to (-320, 0, 0). Its first path point is (-32, 0, 0),
            // just beyond the centre, which makes all the paths cross there.
            var destination = -Maths.Normalize(ship.Position) * FieldEdge;
            // Drops the points of an earlier order, which would otherwise be flown first.
            ship.ClearPathPoints();
            ship.AddPathPoints([new(PathPointTypeEnum.Normal, destination * 0.1f), new(PathPointTypeEnum.Normal, destination)]);
        }
    }

    private static void Arrive() => Ships.ForEach(static ship => ship.ChangeState(SpaceshipStateIdEnum.Entrance, true));
}
