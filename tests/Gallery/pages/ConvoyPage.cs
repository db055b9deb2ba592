using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// Nested transforms: cruisers orbit a carrier above a rotating planet, escorts orbit cruisers, and fighters change from
/// one escort to another. Each ship moves in the local space of the one it follows.
/// </summary>
internal sealed class ConvoyPage : GalleryPage
{
    private static readonly HullRecipe carrierHull = new()
    {
        Length = 96, Width = 22, Height = 12, Wings = 6, Sweep = 22,
        Decks = 4, Engines = 3, Turrets = 3, IsForked = true,
    };

    private static readonly HullRecipe escort = new()
    {
        Length = 20, Width = 5, Height = 3, Wings = 5, Sweep = 7, Decks = 1,
    };

    private static readonly HullRecipe fighterHull = new()
    {
        Length = 11, Width = 3.4f, Height = 1.8f, Wings = 3.5f, Sweep = 5, Decks = 0, Turrets = 0, Engines = 1,
    };

    private readonly Material hull = new(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
    private readonly Material flame = new(Shader.Find("Battle/Flame"));
    private readonly Mesh cone = BandRecipe.Cone("flame");

    public override string Title => "Nested transforms";

    public override int Order => 0;

    public override void Open(SceneObject root)
    {
        flame.SetColor("_TintColor", Color.Lerp(UiTheme.Accent, Color.White, 0.2f));
        SpaceScenery.AddCamera(root.Transform, new Vector3(-70, 92, -285), new Vector3(24, 6, 0));
        var planet = SpaceScenery.AddPlanet(root.Transform, new Vector3(760, 60, 1500), 460f, new PlanetTextureRecipe());
        planet.Owner.AddComponent<Turning>().DegreesPerSecond = new Vector3(0, 1.2f, 0);

        var carrier = AddShip(root.Transform, "carrier", carrierHull);
        carrier.Euler = new Vector3(0, 62, 0);
        var escorts = new List<Transform>();
        for (var i = 0; i < 3; i++)
        {
            var cruiser = AddFollower(carrier, "cruiser", new HullRecipe { Length = 44 }, 112f, i / 3f, 7f);
            for (var j = 0; j < 2; j++)
            {
                escorts.Add(AddFollower(cruiser, "escort", escort, 38f, j / 2f, -20f));
            }
        }

        for (var i = 0; i < 12; i++)
        {
            var fighter = AddShip(escorts[i % escorts.Count], "fighter", fighterHull);
            fighter.Owner.AddComponent<Wanderer>().Join(escorts, i);
        }
    }

    /// <summary>Adds a ship that orbits another one in its local space, bow first.</summary>
    private Transform AddFollower(
        Transform leader, string name, HullRecipe recipe, float distance, float share, float degreesPerSecond)
    {
        var orbit = new SceneObject($"{name}'s orbit", leader).Transform;
        orbit.LocalEuler = new Vector3(0, share * 360f, 6f);
        orbit.Owner.AddComponent<Turning>().DegreesPerSecond = new Vector3(0, degreesPerSecond, 0);
        var ship = AddShip(orbit, name, recipe);
        ship.LocalPosition = new Vector3(distance, 0, 0);
        ship.LocalEuler = new Vector3(0, degreesPerSecond > 0 ? 180f : 0f, 0);
        return ship;
    }

    private Transform AddShip(Transform parent, string name, HullRecipe recipe)
    {
        var ship = SpaceScenery.AddMesh(parent, name, recipe.BuildMesh(name), hull).Transform;
        foreach (var (place, radius) in recipe.Nozzles)
        {
            var engine = SpaceScenery.AddMesh(ship, "flame", cone, flame).Transform;
            engine.LocalPosition = place;
            engine.LocalScale = new Vector3(radius, radius, radius * 9f);
        }

        return ship;
    }

    /// <summary>A fighter that accompanies one escort for some seconds and then flies to the next.</summary>
    private sealed class Wanderer : Component, IFrameUpdate
    {
        private const float Stay = 5f;

        private IReadOnlyList<Transform> escorts = [];
        private int next;
        private float since;
        private Vector3 station;

        public void Join(IReadOnlyList<Transform> hosts, int number)
        {
            (escorts, next, since) = (hosts, number, number * 0.4f);
            station = new Vector3(number % 2 == 0 ? 9f : -9f, 4f, -3f * (number % 3));
            Transform.LocalPosition = station;
        }

        public void FrameUpdate()
        {
            since += Clock.Delta;
            if (since > Stay)
            {
                since -= Stay;
                next = (next + 1) % escorts.Count;
                Transform.SetParent(escorts[next]);
            }

            // Both positions are in the escort's local space, so the fighter follows all its movements.
            var way = station - Transform.LocalPosition;
            var nose = way.Length() > 6f ? Maths.LookRotation(way) : Quaternion.Identity;
            Transform.LocalPosition += way * MathF.Min(1f, Clock.Delta * 1.4f);
            Transform.LocalRotation = Maths.Slerp(Transform.LocalRotation, nose, Clock.Delta * 3f);
        }
    }
}
