/*
 * Builds a convoy as a tree of transforms, where moving a parent moves all that hangs below it.
 * AddFollower puts an orbit object between leader and ship: the orbit turns at a constant rate,
 * and the ship sits at a fixed distance on it. Open hangs three cruisers on the carrier and two
 * escorts on each cruiser, then gives the six escorts to the fighters. Wanderer moves a fighter
 * along this list by changing its parent, while AddShip builds every hull with its flames.
 */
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

    /// <summary>
    /// The two materials and the flame mesh are shared by all ships of the page, so a change to one
    /// shows on the whole convoy.
    /// </summary>
    private readonly Material hullMaterial = new(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
    private readonly Material flameMaterial = new(Shader.Find("Battle/Flame"));
    private readonly Mesh flameMesh = BandRecipe.BuildCone("flame");

    public override string Title => "Nested transforms";

    public override int Order => 0;

    public override void Open(SceneObject root)
    {
        flameMaterial.SetColor("_TintColor", Color.Lerp(UiTheme.Accent, Color.White, 0.2f));
        SpaceScenery.AddCamera(root.Transform, new Vector3(-70, 92, -285), new Vector3(24, 6, 0));
        var planet = SpaceScenery.AddPlanet(root.Transform, new Vector3(760, 60, 1500), 460f, new PlanetTextureRecipe());
        planet.Owner.AddComponent<ConstantRotation>().DegreesPerSecond = new Vector3(0, 1.2f, 0);

        var carrier = AddShip(root.Transform, "carrier", carrierHull);
        carrier.Euler = new Vector3(0, 62, 0);
        var escorts = new List<Transform>();
        for (var i = 0; i < 3; i++)
        {
            // The fractions 0, 1/3 and 2/3 place the cruisers 120 degrees apart. At 7 degrees a
            // second one orbit takes about 51 seconds, against 18 for the escorts, which circle
            // the other way.
            var cruiser = AddFollower(carrier, "cruiser", new HullRecipe { Length = 44 }, 112f, i / 3f, 7f);
            for (var j = 0; j < 2; j++)
            {
                escorts.Add(AddFollower(cruiser, "escort", escort, 38f, j / 2f, -20f));
            }
        }

        for (var i = 0; i < 12; i++)
        {
            // Twelve fighters over six escorts gives two to each at the start.
            var fighter = AddShip(escorts[i % escorts.Count], "fighter", fighterHull);
            fighter.Owner.AddComponent<Wanderer>().Init(escorts, i);
        }
    }

    /// <summary>Adds a ship that orbits another one in its local space, bow first.</summary>
    private Transform AddFollower(
        Transform leader, string name, HullRecipe recipe, float distance, float fraction, float degreesPerSecond)
    {
        var orbit = new SceneObject($"{name}'s orbit", leader).Transform;
        // The 6 degree tilt sits on the orbit object, which then turns around its own tilted axis,
        // so the orbit's plane keeps its slant relative to the leader.
        orbit.LocalEuler = new Vector3(0, fraction * 360f, 6f);
        orbit.Owner.AddComponent<ConstantRotation>().DegreesPerSecond = new Vector3(0, degreesPerSecond, 0);
        var ship = AddShip(orbit, name, recipe);
        ship.LocalPosition = new Vector3(distance, 0, 0);
        // A positive rate carries the ship from +X towards -Z, so it must be turned by 180 degrees
        // to fly bow first.
        ship.LocalEuler = new Vector3(0, degreesPerSecond > 0 ? 180f : 0f, 0);
        return ship;
    }

    private Transform AddShip(Transform parent, string name, HullRecipe recipe)
    {
        var ship = SpaceScenery.AddMesh(parent, name, recipe.BuildMesh(name), hullMaterial).Transform;
        foreach (var (position, radius) in recipe.Nozzles)
        {
            var engineFlame = SpaceScenery.AddMesh(ship, "flame", flameMesh, flameMaterial).Transform;
            engineFlame.LocalPosition = position;
            // The flame is stretched along Z to nine times the nozzle's radius.
            engineFlame.LocalScale = new Vector3(radius, radius, radius * 9f);
        }

        return ship;
    }

    /// <summary>A fighter that accompanies one escort for some seconds and then flies to the next.</summary>
    private sealed class Wanderer : Component, IFrameUpdate
    {
        private const float StaySeconds = 5f;

        private IReadOnlyList<Transform> escorts = [];
        private int escortIndex;
        private float elapsed;
        private Vector3 formationOffset;

        /// <summary>
        /// Must be called with a list that is not empty before the first change of escort, because
        /// FrameUpdate takes a remainder by its count. The index may exceed the count: fighter 11
        /// starts at escort 5 and goes on to (11 + 1) % 6 = 0. Starting times 0.4 seconds apart
        /// keep the fighters from changing all at once.
        /// </summary>
        public void Init(IReadOnlyList<Transform> allEscorts, int index)
        {
            (escorts, escortIndex, elapsed) = (allEscorts, index, index * 0.4f);
            formationOffset = new Vector3(index % 2 == 0 ? 9f : -9f, 4f, -3f * (index % 3));
            Transform.LocalPosition = formationOffset;
        }

        public void FrameUpdate()
        {
            elapsed += Clock.Delta;
            if (elapsed > StaySeconds)
            {
                // Subtracting instead of setting to zero keeps the overrun, so the fighters'
                // changes stay staggered.
                elapsed -= StaySeconds;
                escortIndex = (escortIndex + 1) % escorts.Count;
                Transform.SetParent(escorts[escortIndex]);
            }

            // Both positions are in the escort's local space, so the fighter follows all its movements.
            var offset = formationOffset - Transform.LocalPosition;
            // Further than 6 units away the fighter faces its destination. Closer in it lines up
            // with the escort, which also avoids taking a direction from an offset near zero.
            var targetRotation = offset.Length() > 6f ? Maths.LookRotation(offset) : Quaternion.Identity;
            // Covers a share of the remaining way, so the approach slows towards the end: at 0.02
            // seconds a frame, 100 units shrink to 97.2. The limit of 1 prevents overshooting
            // after a long frame.
            Transform.LocalPosition += offset * MathF.Min(1f, Clock.Delta * 1.4f);
            Transform.LocalRotation = Maths.Slerp(Transform.LocalRotation, targetRotation, Clock.Delta * 3f);
        }
    }
}
