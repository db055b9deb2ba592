/*
 * Lines up five stations in front of one camera, each with an effect and a name below it. Open
 * creates the templates first, because the stations take their effects from them, and Close
 * disposes of them. Small components keep the stations moving: FigureEightFlight flies a ship,
 * Repeat restarts an effect, and Wreck runs its own cycle.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>All effects of the content side by side, repeated continuously.</summary>
internal sealed class EffectsPage : GalleryPage
{
    /// <summary>
    /// The index is the station number in Open, so the order here must match the order of the
    /// effects there.
    /// </summary>
    private static readonly string[] names = ["Engine glow", "Explosion", "Debris", "Dust", "Warp-in"];

    private EffectTemplates? templates;

    public override string Title => "Effects";

    public override int Order => 20;

    public override void Open(SceneObject root)
    {
        templates = new EffectTemplates();
        var camera = SpaceScenery.AddCamera(root.Transform, new Vector3(0, 74, -250), new Vector3(0, -4, 0));
        camera.Owner.AddComponent<PostProcessing>();

        var flight = CreateStation(root, 0);
        flight.Owner.AddComponent<FigureEightFlight>();
        AddEngines(AddShip(flight));

        var blast = CreateStation(root, 1);
        templates.Create("Explosion", blast);
        // Repeat restarts the station's first child, which is the explosion created just above.
        blast.Owner.AddComponent<Repeat>().Seconds = 3.4f;

        var wreck = CreateStation(root, 2).Owner.AddComponent<Wreck>();
        // Must be set before the wreck's first frame, which already creates effects from the
        // templates.
        wreck.Templates = templates;

        templates.Create("Dust", CreateStation(root, 3));

        var arrival = CreateStation(root, 4);
        arrival.Euler = new Vector3(0, 218, 0);
        // The hull goes below the effect's own "ship" object, so it follows that object's
        // movement.
        AddEngines(AddShip(templates.Create("WarpIn", arrival).Transform.Find("ship")!));
        arrival.Owner.AddComponent<Repeat>().Seconds = 4.2f;
        AddNames(root, camera);
    }

    public override void Close() => templates?.Dispose();

    private static Transform CreateStation(SceneObject root, int number)
    {
        var station = new SceneObject(names[number], root.Transform).Transform;
        station.Position = GetStationPosition(number);
        return station;
    }

    /// <summary>
    /// Centres the row on station 2: station 0 is at x = -124 and station 4 at x = 124.
    /// </summary>
    private static Vector3 GetStationPosition(int number) => new((number - 2) * 62f, 0, 0);

    private static Transform AddShip(Transform parent)
    {
        var material = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        var ship = SpaceScenery.AddMesh(parent, "hull", Hull.BuildMesh("ship"), material).Transform;
        ship.SetParentAndReset(parent);
        return ship;
    }

    /// <summary>
    /// One recipe gives both the mesh and the nozzle positions, so the engine glows fit the hull.
    /// </summary>
    private static HullRecipe Hull { get; } = new()
    {
        Length = 34, Width = 9, Height = 5, Wings = 7, Sweep = 9, Decks = 1, Turrets = 1,
    };

    private void AddEngines(Transform ship)
    {
        foreach (var (position, radius) in Hull.Nozzles)
        {
            var glow = templates!.Create("EngineGlow", ship).Transform;
            glow.LocalPosition = position;
            // Turns the glow around to face against the ship's forward direction.
            glow.LocalEuler = new Vector3(0, 180, 0);
            glow.LocalScale = new Vector3(radius);
        }
    }

    private static void AddNames(SceneObject root, Camera camera)
    {
        var canvas = UiKit.Canvas("names", root.Transform);
        for (var i = 0; i < names.Length; i++)
        {
            var label = UiKit.Text(canvas, names[i], UiTheme.BodySize, TextAnchor.MiddleCenter);
            var tag = label.Owner.AddComponent<NameTag>();
            (tag.Camera, tag.Place) = (camera, GetStationPosition(i));
        }
    }

    /// <summary>A label that stays below a 3D position at any window size.</summary>
    private sealed class NameTag : Component, ILateUpdate
    {
        public Camera Camera { get; set; } = null!;

        public Vector3 Place { get; set; }

        public void LateUpdate()
        {
            var rect = UiRect.Of(this);
            // Only the horizontal position follows the camera. The height is a fixed offset from
            // the bottom edge, so all names stay in one row.
            var anchor = new Vector2(Camera.WorldToViewport(Place).X, 0f);
            rect.PlaceAt(anchor, new Vector2(0f, 190f), new Vector2(400f, 60f));
            rect.Pivot = new Vector2(0.5f, 0f);
        }
    }

    /// <summary>Flies slowly in a figure of eight and banks in the turns.</summary>
    private sealed class FigureEightFlight : Component, IFrameUpdate
    {
        private Vector3 startPosition;

        /// <summary>
        /// The path is an offset from this point, so the station must be in place before the
        /// component starts.
        /// </summary>
        protected override void OnStarted() => startPosition = Transform.Position;

        public void FrameUpdate()
        {
            var time = (float)Clock.Now * 0.9f;
            // The z wave runs twice as fast as the x wave, which makes the eight. One round takes
            // 2π / 0.9, about 7 seconds, and the slower y wave adds up to 3.4 units of height.
            var nextPosition =
                startPosition + new Vector3(MathF.Sin(time), MathF.Sin(time * 0.7f) * 0.2f, MathF.Sin(time * 2f)) * 17f;
            var direction = nextPosition - Transform.Position;
            // The Y part of the cross product is the sine of the turn since the last frame, with
            // its sign. It must be read before Forward is overwritten. A turn of 0.02 gives a roll
            // of 10 degrees.
            var turnAmount = Vector3.Cross(Transform.Forward, Maths.Normalize(direction)).Y;
            Transform.Position = nextPosition;
            Transform.Forward = direction;
            Transform.Rotate(new Vector3(0, 0, -turnAmount * 500f));
        }
    }

    /// <summary>Restarts the child effect at a fixed interval.</summary>
    private sealed class Repeat : Component, IFrameUpdate
    {
        /// <summary>
        /// Starts at 0, so the effect is restarted in the first frame and then every Seconds.
        /// </summary>
        private double nextTime;

        public float Seconds { get; set; }

        public void FrameUpdate()
        {
            if (Clock.Now >= nextTime)
            {
                nextTime = Clock.Now + Seconds;
                var effect = Transform.GetChild(0).Owner;
                // Switching the object off and on again is what restarts the effect.
                effect.Active = false;
                effect.Active = true;
            }
        }
    }
}
