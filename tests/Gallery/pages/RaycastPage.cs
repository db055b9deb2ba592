/*
 * Tests raycasts against moving solid and trigger colliders. Open scatters the bodies around the
 * centre, gives each a Target and puts a Sweep on the turret in the middle. Sweep casts its rays
 * in each late update and calls OnHit on the targets they meet, up to the first solid one. OnHit
 * only sets a brightness, which the target's own frame update shows and lets fade. The targets'
 * movement runs separately, in the physics update.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// Colliders that light up when a ray hits them. They are rigid bodies that circle the centre and push each other away. The
/// spheres are triggers, which don't stop the rays.
/// </summary>
internal sealed class RaycastPage : GalleryPage
{
    public override string Title => "Rays and colliders";

    public override int Order => 30;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 165, -150), new Vector3(0, 0, -6))
            .Owner.AddComponent<PostProcessing>();
        var boxBuilder = new MeshBuilder { Paint = Color.Hex("#5A6E8C") };
        boxBuilder.AddBox(Vector3.Zero, Vector3.One);
        var boxMesh = boxBuilder.BuildMesh("box");
        var metalMaterial = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        var shieldMaterial = new Material(Shader.Find("Battle/Shield"));
        var bubbleMesh = new HexSphereMeshBuilder().BuildMesh("bubble");
        // The constant argument is meant to repeat the same layout on each visit. Adding or
        // reordering draws in the loop changes the bodies that follow.
        var random = new RandomSource(4);
        for (var i = 0; i < 46; i++)
        {
            // Makes 8 of the 46 bodies triggers: numbers 0, 6, 12 and so on up to 42.
            var isTrigger = i % 6 == 0;
            var body = isTrigger
                ? SpaceScenery.AddMesh(root.Transform, "field", bubbleMesh, shieldMaterial)
                : SpaceScenery.AddMesh(root.Transform, "block", boxMesh, metalMaterial);
            // 2.4 radians are about 137.5 degrees, so neighbours in the sequence land on different
            // sides. The radius grows from 26 to 26 + 45 × 1.5 = 93.5, which forms a spiral.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            body.Transform.Position = new Vector3(cos, 0, sin) * (26f + i * 1.5f);
            body.Transform.Euler = new Vector3(0, random.Range(0f, 360f), 0);
            body.Transform.LocalScale = isTrigger
                ? new Vector3(random.Range(6f, 9f))
                : new Vector3(random.Range(5f, 14f), random.Range(3f, 7f), random.Range(5f, 14f));
            // The declared type is needed because the two branches create different collider
            // classes.
            SolidCollider collider = isTrigger
                ? body.Owner.AddComponent<SphereCollider>()
                : body.Owner.AddComponent<BoxCollider>();
            collider.IsTrigger = isTrigger;
            // Added after the scale is set, because Target derives the body's mass from it.
            body.Owner.AddComponent<Target>();
        }

        var hull = new HullRecipe { Length = 20, Width = 8, Height = 5, Wings = 3, Sweep = 4, Decks = 1 };
        SpaceScenery.AddMesh(root.Transform, "turret", hull.BuildMesh("turret"), metalMaterial).Owner.AddComponent<Sweep>();
    }

    /// <summary>Circles the centre, and lights up briefly when hit by a ray.</summary>
    private sealed class Target : Component, IPhysicsUpdate, IFrameUpdate
    {
        /// <summary>
        /// Each target has its own block, since the bodies share two materials and a colour set
        /// there would light up all of them.
        /// </summary>
        private readonly PropertyBlock block = new();
        private float highlight;

        public void OnHit() => highlight = 1f;

        public void PhysicsUpdate()
        {
            // Moves by setting the transform. The physics engine resolves overlaps.
            var position = Transform.Position;
            // The cross product with the up axis is horizontal and at right angles to the line
            // from the centre, which gives the direction of the orbit.
            var tangent = Maths.Normalize(Vector3.Cross(Maths.Up, position));
            // Pulls the body towards a ring of radius 62, at 0.036 units per second for each unit
            // of distance from it. At radius 93.5 this is about 1.1 inwards; at 26 the sign flips
            // and it is about 1.3 outwards. The lower limit of 1 avoids a division by zero at the
            // centre.
            var inwards = -position * ((position.Length() - 62f) * 0.0006f / MathF.Max(position.Length(), 1f) * 60f);
            Transform.Position += (tangent * 5f + inwards) * Clock.PhysicsStep;
        }

        public void FrameUpdate()
        {
            // A full highlight fades in 1 / 1.6 ≈ 0.63 seconds; a target that is hit again starts
            // over at 1.
            highlight = MathF.Max(0f, highlight - Clock.Delta * 1.6f);
            // The two kinds of bodies use different shaders, whose colour properties have
            // different names.
            var isTrigger = GetComponent<Collider>()!.IsTrigger;
            if (isTrigger)
            {
                block.SetColor("_Color", Color.Lerp(UiTheme.Border, UiTheme.Warning, highlight));
            }
            else
            {
                block.SetColor("_TintColor", Color.Lerp(Color.White, UiTheme.Accent * 3f, highlight));
            }

            GetComponent<Renderer>()!.SetPropertyBlock(block);
        }

        protected override void OnStarted()
        {
            // The mass follows the footprint: a block of 10 × 8 weighs 80 and is harder to push
            // away than a small one.
            var body = Owner.AddComponent<RigidBody>();
            (body.Mass, body.Drag, body.AngularDrag) = (Transform.LocalScale.X * Transform.LocalScale.Z, 12f, 2f);
            // Keeps the bodies upright and at their height, so they stay in the plane of the rays
            // and can turn only about the vertical axis.
            body.Constraints = BodyConstraints.FreezePositionY
                | BodyConstraints.FreezeRotationX | BodyConstraints.FreezeRotationZ;
        }
    }

    /// <summary>Rotates slowly and casts rays in several directions, each up to the first solid collider.</summary>
    private sealed class Sweep : Component, ILateUpdate
    {
        private const int RayCount = 5;
        private const float Reach = 130f;

        /// <summary>
        /// Reused for each ray, so casting creates no new array per frame. One ray can report at
        /// most 20 hits.
        /// </summary>
        private readonly RayHit[] hits = new RayHit[20];
        private readonly List<(LineRenderer Line, ParticleSystem Sparks)> beams = [];

        public void LateUpdate()
        {
            Transform.Euler = new Vector3(0, (float)Clock.Now * 14f, 0);
            for (var i = 0; i < RayCount; i++)
            {
                // Spreads the rays evenly, 360 / 5 = 72 degrees apart. Each starts 12 units from
                // the world's centre, where the turret stands.
                var direction = Vector3.Transform(Maths.Forward, Maths.Euler(0, Transform.Euler.Y + i * 360f / RayCount, 0));
                CastBeam(new Ray(direction * 12f, direction), beams[i].Line, beams[i].Sparks);
            }
        }

        /// <summary>
        /// Creates one beam per ray. LateUpdate reads the list by index, so it must be filled
        /// before then.
        /// </summary>
        protected override void OnStarted()
        {
            var beamMaterial = new Material(Shader.Find("Battle/Beam"));
            for (var i = 0; i < RayCount; i++)
            {
                var line = new SceneObject("ray", Transform).AddComponent<LineRenderer>();
                (line.SharedMaterial, line.PointCount, line.TextureMode) = (beamMaterial, 2, LineTextureMode.Tile);
                (line.StartWidth, line.EndWidth) = (1.6f, 1.6f);
                (line.StartColor, line.EndColor) = (UiTheme.Accent, UiTheme.Accent);
                // The sparks go under the turret's parent, so that its rotation doesn't carry them
                // along.
                beams.Add((line, CreateSparks(Transform.Parent!)));
            }
        }

        private void CastBeam(Ray ray, LineRenderer line, ParticleSystem sparks)
        {
            var end = ray.GetPoint(Reach);
            var isStopped = false;
            // The call returns the number of hits, and only that part of the buffer is valid; the
            // rest may hold hits of earlier rays. Stopping at the first solid collider relies on
            // the hits being ordered from near to far.
            foreach (var hit in hits.AsSpan(0, Physics.Raycast(ray, hits, Reach)))
            {
                hit.Collider.GetComponent<Target>()?.OnHit();
                if (!hit.Collider.IsTrigger)
                {
                    (end, isStopped) = (hit.Point, true);
                    sparks.Transform.Forward = hit.Normal;
                    break;
                }
            }

            line.SetPoints([ray.Origin, end]);
            sparks.Transform.Position = end;
            // Without a solid hit, the beam runs to its full reach and gives off no new sparks at
            // its end.
            sparks.Emission.Enabled = isStopped;
        }

        private static ParticleSystem CreateSparks(Transform parent)
        {
            var sparks = new SceneObject("sparks", parent).AddComponent<ParticleSystem>();
            (sparks.Main.InWorldSpace, sparks.Main.Color) = (true, UiTheme.Accent);
            (sparks.Main.Lifetime, sparks.Main.Speed, sparks.Main.Size) = (new(0.2f, 0.5f), new(10f, 30f), 0.7f);
            (sparks.Emission.RateOverTime, sparks.Shape.Radius, sparks.Shape.Angle) = (70f, 0.2f, 50f);
            // At 70 per second and lifetimes of 0.2 to 0.5 seconds, about 14 to 35 sparks exist
            // per beam.
            sparks.Renderer.Stretch = 0.04f;
            return sparks;
        }
    }
}
