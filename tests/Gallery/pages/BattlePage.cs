/*
 * Builds a battle scene under the given root: six ships, a squadron of three circling fighters,
 * one shield and three beams. Open places everything once, and from then on CircularMotion turns
 * the squadron while ShieldHits sends hit positions and times to the shield's shader each frame.
 * The flagship and the target are kept in variables because the outline, the shield and two of the
 * beams are placed from them.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Two fleets in battle: outlines, shields with hits, engines and beams.</summary>
internal sealed class BattlePage : GalleryPage
{
    public override string Title => "Battle";

    public override int Order => 10;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(-40, 95, -190), new Vector3(15, 0, 20))
            .Owner.AddComponent<PostProcessing>();
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-1300, -500, 2600), 700f, new PlanetTextureRecipe { Seed = 8 });

        var (playerColor, enemyColor) = (Ships.Own, Ships.Enemy);
        // Keeps the recipe's default measurements and serves both sides.
        var cruiser = new HullRecipe();
        var flagship = new HullRecipe
        {
            Length = 90, Width = 22, Height = 12, Wings = 5, Sweep = 22, Decks = 4, Engines = 3, Turrets = 3,
            IsForked = true,
        };
        var frigate = new HullRecipe
        {
            Length = 30, Width = 8, Height = 5, Wings = 7, Sweep = 9, Decks = 1, Turrets = 1, Engines = 1,
        };

        var leader = Ships.Add(root.Transform, flagship, playerColor, new Vector3(-60, 0, 0), 62);
        Ships.Add(root.Transform, cruiser, playerColor, new Vector3(-85, 6, 60), 70);
        Ships.Add(root.Transform, frigate, playerColor, new Vector3(-35, -4, -55), 55);
        var target = Ships.Add(root.Transform, cruiser, enemyColor, new Vector3(85, 0, 40), 250);
        Ships.Add(root.Transform, frigate, enemyColor, new Vector3(70, 8, -15), 262);
        Ships.Add(root.Transform, frigate, enemyColor, new Vector3(110, -6, 90), 240);

        ShowOutline(leader, playerColor);
        AddSquadron(root.Transform, new Vector3(20, 26, 30), playerColor);
        var shield = SpaceScenery.AddMesh(target.Transform, "shield", new HexSphereMeshBuilder().BuildMesh("bubble"),
            new Material(Shader.Find("Battle/Shield")));
        shield.SharedMaterial!.SetColor("_Color", enemyColor);
        // The scale has to be set after the reset, which would otherwise undo it. It stretches the
        // bubble to a different size on each axis.
        shield.Transform.SetParentAndReset(target.Transform);
        shield.Transform.LocalScale = new Vector3(24, 15, 38);
        root.AddComponent<ShieldHits>().Shield = shield;

        // The start points are given in the flagship's own space, 6 units to either side near the
        // bow, and turned into world positions, so they follow its placement. The end points are
        // plain numbers close to the target and need changing by hand if the target is moved.
        AddBeam(root.Transform, leader.Transform.TransformPoint(new Vector3(6, 3, 42)), new Vector3(68, 4, 34), playerColor);
        AddBeam(root.Transform, leader.Transform.TransformPoint(new Vector3(-6, 3, 42)), new Vector3(68, -2, 44), playerColor);
        AddBeam(root.Transform, new Vector3(62, 8, -14), new Vector3(-30, -2, -48), enemyColor);
    }

    /// <summary>Adds fighters that circle a point in single file, with engine trails.</summary>
    private static void AddSquadron(Transform root, Vector3 position, Color team)
    {
        var recipe = new HullRecipe
        {
            Length = 11, Width = 3.4f, Height = 1.8f, Wings = 3.5f, Sweep = 5, Decks = 0, Turrets = 0, Engines = 1,
        };
        var material = new Material(Shader.Find("Effect/Additive"));
        var circle = new SceneObject("squadron", root);
        circle.Transform.Position = position;
        circle.AddComponent<CircularMotion>();
        for (var i = 0; i < 3; i++)
        {
            // The angle step of 0.55 radians equals the 31.5 degrees in the heading, so each bow
            // stays tangent to the circle. Fighter 1 stands at about (39.2, 3, 24.0) with heading
            // -31.5. Change both numbers together.
            var (sin, cos) = MathF.SinCos(i * 0.55f);
            var ship = Ships.Add(circle.Transform, recipe, team, new Vector3(cos * 46, i * 3, sin * 46), -i * 31.5f);
            var trail = ship.Owner.AddComponent<TrailRenderer>();
            trail.SharedMaterial = material;
            (trail.Time, trail.StartWidth, trail.EndWidth) = (1.1f, 1.6f, 0.2f);
            // The trail keeps the team's colour but fades to zero alpha, so its old end vanishes
            // gradually.
            trail.Colors = new FleetEngine.Gradient(team, team with { A = 0 });
        }
    }

    private static void ShowOutline(MeshRenderer ship, Color color)
    {
        // The shader is swapped first because the outline properties below are meant for it. Their
        // values go into a property block, which applies them to this renderer alone.
        ship.Material!.Shader = Shader.Find("Spaceship/Spaceship_Blinnphong_Fight_Check");
        var block = new PropertyBlock();
        block.SetColor("_OutlineColor", color);
        block.SetFloat("_Outline", 0.5f);
        block.SetFloat("_OutlineState", 1);
        ship.SetPropertyBlock(block);
    }

    private static void AddBeam(Transform root, Vector3 from, Vector3 to, Color color)
    {
        var beam = new SceneObject("beam", root).AddComponent<LineRenderer>();
        beam.SharedMaterial = new Material(Shader.Find("Battle/Beam"));
        beam.PointCount = 2;
        beam.SetPoints([from, to]);
        (beam.StartWidth, beam.EndWidth) = (5f, 5f);
        (beam.StartColor, beam.EndColor) = (color, color);
        beam.TextureMode = LineTextureMode.Tile;
    }

    private sealed class CircularMotion : Component, IFrameUpdate
    {
        /// <summary>
        /// A full turn takes 360 / 70, or about 5.1 seconds. The negative sign carries a ship from
        /// +X towards +Z, the way its bow points at heading 0.
        /// </summary>
        public void FrameUpdate() => Transform.Rotate(new Vector3(0, -70f * Clock.Delta, 0));
    }

    /// <summary>Shows a hit on a shield at random intervals.</summary>
    private sealed class ShieldHits : Component, IFrameUpdate
    {
        /// <summary>
        /// How long one hit lasts. Hits start at least 0.17 seconds apart, so a slot is used again
        /// after 0.85 seconds or more, when its previous hit has run out.
        /// </summary>
        private const float RingSeconds = 0.5f;

        /// <summary>
        /// Index i in places, times and remainingTime stands for the same hit. A change in the
        /// number of slots must reach all three arrays and both literal fives in FrameUpdate.
        /// </summary>
        private static readonly PropertyId[] places = ["_Pos0", "_Pos1", "_Pos2", "_Pos3", "_Pos4"];
        private static readonly PropertyId[] times = ["_mTime0", "_mTime1", "_mTime2", "_mTime3", "_mTime4"];

        private readonly PropertyBlock block = new();
        private readonly float[] remainingTime = new float[5];
        /// <summary>
        /// Starts at zero, so the first update with a shield makes a hit at once.
        /// </summary>
        private float nextHitDelay;
        private int slot;

        public MeshRenderer? Shield { get; set; }

        public void FrameUpdate()
        {
            if (Shield is null)
            {
                return;
            }

            nextHitDelay -= Clock.Delta;
            if (nextHitDelay <= 0f)
            {
                // The delay is fixed, and only the place of the hit is random. It is set anew
                // rather than added to, so time overrun in a slow frame is dropped.
                nextHitDelay = 0.17f;
                slot = (slot + 1) % 5;
                remainingTime[slot] = RingSeconds;
                var random = RandomSource.Shared;
                // Z is 1 before normalizing, so hits land on the half of the shield facing the
                // ship's bow, and more often above the middle than below. The unit vector passes
                // through the shield's scale: (0, 0, 1) ends up 38 units ahead of its centre.
                var direction = Vector3.Normalize(new Vector3(random.Range(-0.6f, 0.6f), random.Range(-0.2f, 0.8f), 1f));
                block.SetVector(places[slot], new Vector4(Shield.Transform.TransformPoint(direction), 0));
            }

            block.SetFloat("_Size", 0.5f);
            for (var i = 0; i < 5; i++)
            {
                // Stops at zero, so finished hits stay finished. A new hit already loses this
                // frame's time: at 0.02 seconds a frame it is first sent as 0.48.
                remainingTime[i] = MathF.Max(0f, remainingTime[i] - Clock.Delta);
                block.SetFloat(times[i], remainingTime[i]);
            }

            Shield.SetPropertyBlock(block);
        }
    }
}
