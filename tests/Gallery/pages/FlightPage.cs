/*
 * Builds a fleet whose whole motion comes from nested turning objects made by AddRounds. The
 * flagship rides on the outermost one, three cruisers circle the flagship, and a pair of frigates
 * circles each cruiser. No ship is moved by itself, so the rates of all levels above it add up: a
 * cruiser goes round at about 5 + 16 = 21 degrees a second as seen from the root.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Where the gallery opens: a fleet on its rounds, each ship carried by the turning of those before it.</summary>
internal sealed class FlightPage : GalleryPage
{
    public override string Title => "Flight";

    public override int Order => -100;

    public override void Open(SceneObject root)
    {
        var camera = SpaceScenery.AddCamera(root.Transform, new Vector3(0, 80, -270), new Vector3(0, 18, 0));
        camera.Owner.AddComponent<PostProcessing>();
        var planet = SpaceScenery.AddPlanet(root.Transform, new Vector3(620, 120, 2100), 560f, new PlanetRecipe());
        planet.Owner.AddComponent<Turning>().DegreesPerSecond = new Vector3(0, 1.5f, 0);

        var flagship = new HullRecipe
        {
            Length = 90, Width = 22, Height = 12, Wings = 5, Sweep = 22, Decks = 4, Engines = 3, Turrets = 3, IsForked = true,
        };
        var cruiser = new HullRecipe();
        var frigate = new HullRecipe { Length = 26, Width = 7, Height = 4.5f, Wings = 6, Sweep = 8, Decks = 1, Turrets = 0, Engines = 1 };

        var rounds = AddRounds(root.Transform, 5f, 0);
        var leader = Ships.Add(rounds, flagship, Ships.Own, new Vector3(45, 0, 0), 0);
        var escort = AddRounds(leader.Transform, 16f, 8);
        for (var i = 0; i < 3; i++)
        {
            // A rate of 0 makes this a fixed spoke. It only spreads the cruisers 120 degrees
            // apart, while the parent does the turning.
            var turn = AddRounds(escort, 0f, 0);
            turn.LocalEuler = new Vector3(0, i * 120f, 0);
            // The heights are -8, -1 and 6.
            var ship = Ships.Add(turn, cruiser, Ships.Own, new Vector3(74, i * 7 - 8, 0), 0);
            var wing = AddRounds(ship.Transform, 55f, 25);
            Ships.Add(wing, frigate, Ships.Own, new Vector3(26, 0, 0), 0);
            // On the opposite side of the circle the direction of travel is reversed, hence the
            // heading of 180.
            Ships.Add(wing, frigate, Ships.Own, new Vector3(-26, 0, 0), 180);
        }
    }

    /// <summary>An empty object whose turning carries what is put below it around.</summary>
    private static Transform AddRounds(Transform parent, float degreesPerSecond, float tilt)
    {
        var rounds = new SceneObject("rounds", parent);
        rounds.Transform.LocalEuler = new Vector3(0, 0, tilt);
        // The minus sign makes a positive rate carry a ship at +X towards +Z, which is bow first
        // at heading 0.
        rounds.AddComponent<Turning>().DegreesPerSecond = new Vector3(0, -degreesPerSecond, 0);
        return rounds.Transform;
    }
}
