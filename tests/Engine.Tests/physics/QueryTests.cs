/*
 * Checks raycasts, sphere overlaps and closest points against colliders of each shape. No test
 * runs a frame: objects are moved, changed or destroyed and then queried at once, so queries have
 * to notice pending changes themselves. Raycasts fill a buffer supplied by the caller and return
 * the number of hits, nearest first; GetHitNames turns the filled part of the shared buffer into
 * names. The last test compares queries over many moving colliders with a plain check of each one.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class QueryTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly RayHit[] hits = new RayHit[20];

    public void Dispose() => host.Dispose();

    [Fact]
    public void RaycastSeesMovedCollidersAtOnce()
    {
        var ground = Box("ground", new Vector3(0, 0, 0), new Vector3(1000, 1, 1000));
        ground.IsTrigger = true;
        var ship = Box("ship", new Vector3(500, 20, 0), new Vector3(10, 4, 30));
        var shield = new SceneObject("shield", ship.Transform).AddComponent<SphereCollider>();
        shield.IsTrigger = true;
        // Multiplied by the ship's scale this gives (40, 40, 30). A sphere takes the largest axis,
        // so its radius is 0.5 * 40 = 20, enough to enclose the ship's corners, about 16 from the
        // centre.
        shield.Transform.LocalScale = new Vector3(4, 10, 1);

        var downRay = new Ray(new Vector3(3, 100, 0), -Vector3.UnitY);
        // The ship is still at X 500, far from the ray. Triggers such as the ground count as hits.
        Assert.Equal(["ground"], GetHitNames(Physics.Raycast(downRay, hits)));

        // The scaled shield contains the whole ship, so the order is shield, ship, ground.
        ship.Transform.Position = new Vector3(0, 20, 0);
        Assert.Equal(["shield", "ship", "ground"], GetHitNames(Physics.Raycast(downRay, hits)));
        // The ship is 4 high around Y 20, so its top is at 22, and 100 - 22 = 78.
        Assert.Equal(78f, hits[1].Distance, 1e-3f);
        Assert.Equal(new Vector3(3, 22, 0), hits[1].Point);
        Assert.Equal(Vector3.UnitY, hits[1].Normal);

        // A buffer that is too small keeps the nearest hits. The slice shares memory with the full
        // array, so GetHitNames can still read it.
        Assert.Equal(["shield", "ship"], GetHitNames(Physics.Raycast(downRay, hits.AsSpan(0, 2))));
        // The shield is hit after about 60 units, the ship only after 78, beyond the limit of 70.
        Assert.Equal(["shield"], GetHitNames(Physics.Raycast(downRay, hits, 70f)));
        Assert.True(Physics.Raycast(downRay, out var nearestHit));
        Assert.Equal(shield, nearestHit.Collider);

        // A ray doesn't hit colliders that contain its origin.
        Assert.Equal(["ground"], GetHitNames(Physics.Raycast(new Ray(ship.Transform.Position, -Vector3.UnitY), hits)));
        // A ray without a direction hits nothing, even with colliders straight below its origin.
        Assert.Equal(0, Physics.Raycast(new Ray(new Vector3(3, 100, 0), Vector3.Zero), hits));
    }

    [Fact]
    public void RaycastSeesColliderChangesAtOnce()
    {
        var box = Box("box", new Vector3(0, 0, 10), Vector3.One);
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);
        Assert.True(Physics.Raycast(ray, out var hit));
        Assert.Equal(9.5f, hit.Distance, 1e-4f);

        box.Size = new Vector3(1, 1, 4);
        Assert.True(Physics.Raycast(ray, out hit));
        // The box is now 4 deep around Z 10, so its front face has moved from 9.5 to 8.
        Assert.Equal(8f, hit.Distance, 1e-4f);

        box.Center = new Vector3(3, 0, 0);
        // The centre offset moves the box to X 2.5 to 3.5, beside the ray.
        Assert.False(Physics.Raycast(ray, out _));
        box.Center = Vector3.Zero;

        box.Owner.Layer = Layers.IgnoreRays;
        Assert.False(Physics.Raycast(ray, out _));
        // The default mask leaves this layer out, but a mask that names it still finds the
        // collider.
        Assert.True(Physics.Raycast(ray, out _, 100f, 1 << Layers.IgnoreRays));
        box.Owner.Layer = 5;
        Assert.False(Physics.Raycast(ray, out _, 100f, ~(1 << 5)));

        var parent = new SceneObject("holder");
        box.Transform.SetParent(parent.Transform);
        parent.Transform.LocalScale = new Vector3(1, 1, 2);
        Assert.True(Physics.Raycast(ray, out hit));
        // The parent's scale doubles both the position and the depth: the centre is at 20 and half
        // the depth is 4, so the face is at 16.
        Assert.Equal(16f, hit.Distance, 1e-4f);

        parent.Active = false;
        Assert.False(Physics.Raycast(ray, out _));
        // An inactive collider is hidden from raycasts but can still be asked for its closest
        // point.
        Assert.Equal(new Vector3(0, 0, 16), box.ClosestPoint(Vector3.Zero));
        parent.Active = true;
        box.Enabled = false;
        Assert.False(Physics.Raycast(ray, out _));
        box.Enabled = true;
        EngineObject.Destroy(parent);
        // Destroy hides the collider from queries immediately, before another frame has run.
        Assert.False(Physics.Raycast(ray, out _));
    }

    [Fact]
    public void MeshColliderIsHitFromBothSides()
    {
        var mesh = new SceneObject("area").AddComponent<MeshCollider>();
        mesh.Transform.LocalScale = new Vector3(10, 1, 10);

        // L-shaped: the square from (1, 1) to (2, 2) is missing.
        var areaMesh = new Mesh();
        areaMesh.Set(
            [CreateVertex(0, 0), CreateVertex(2, 0), CreateVertex(2, 1), CreateVertex(0, 1), CreateVertex(1, 1),
                CreateVertex(1, 2), CreateVertex(0, 2)],
            [0, 1, 2, 0, 2, 3, 3, 4, 5, 3, 5, 6]);
        mesh.SharedMesh = areaMesh;
        Assert.True(Physics.Raycast(CreateDownRay(15, 5), out var hit));
        // The normal faces the side the ray came from: up for this ray and down for the one from
        // below.
        Assert.Equal((new Vector3(15, 0, 5), Vector3.UnitY, 50f), (hit.Point, hit.Normal, hit.Distance));
        Assert.True(Physics.Raycast(new Ray(new Vector3(5, -50, 15), Vector3.UnitY), out hit));
        Assert.Equal(-Vector3.UnitY, hit.Normal);
        Assert.False(Physics.Raycast(CreateDownRay(15, 15), out _));
        // The point lies above the missing square. The edge at Z 10 is 2 away in the plane, the
        // one at X 10 is 5 away, so the nearer edge wins.
        Assert.Equal(new Vector3(15, 0, 10), mesh.ClosestPoint(new Vector3(15, 3, 12)));

        static Vertex CreateVertex(float x, float z) => new(new Vector3(x, 0, z), Vector3.UnitY, default);

        static Ray CreateDownRay(float x, float z) => new(new Vector3(x, 50, z), -Vector3.UnitY);
    }

    [Fact]
    public void ClosestPointsLieOnTheSurfaceOrAreThePointItself()
    {
        var box = Box("box", new Vector3(10, 0, 0), new Vector3(4, 2, 2));
        box.Transform.Euler = new Vector3(0, 90, 0);
        // Turned by 90 degrees, the box is 2 wide in X and 4 long in Z, so its nearest corner is
        // (9, 1, 2). Rounding removes the small errors of the rotation.
        Assert.Equal(new Vector3(9, 1, 2), Round(box.ClosestPoint(new Vector3(0, 5, 7))));
        Assert.Equal(new Vector3(10, 0, 1.5f), Round(box.ClosestPoint(new Vector3(10, 0, 1.5f))));

        var sphere = new SceneObject("ball").AddComponent<SphereCollider>();
        sphere.Radius = 2;
        sphere.Transform.LocalScale = new Vector3(1, 3, 1);
        // The largest scale axis applies in every direction: 2 * 3 = 6, although Z itself has
        // scale 1.
        Assert.Equal(new Vector3(0, 0, -6), Round(sphere.ClosestPoint(new Vector3(0, 0, -100))));

        static Vector3 Round(Vector3 value) => Vector3.Round(value * 1000f) / 1000f;
    }

    [Fact]
    public void SphereColliderDefaultsToTheRadiusOfItsModel()
    {
        var model = new SceneObject("model");
        var mesh = new Mesh();
        mesh.Set([new Vertex { Position = new(-1, 0, 0) }, new Vertex { Position = new(3, 0, 0) }], []);
        var hull = new SceneObject("hull", model.Transform).AddComponent<MeshFilter>();
        (hull.SharedMesh, hull.Transform.LocalScale) = (mesh, new Vector3(5));
        // The farthest vertex is 3 from the model's origin and the child is scaled by 5, which
        // gives 15. Half the mesh's width would give only 10. Without a mesh the radius is 0.5.
        Assert.Equal(15f, model.AddComponent<SphereCollider>().Radius);
        Assert.Equal(0.5f, new SceneObject("bare").AddComponent<SphereCollider>().Radius);
    }

    /// <summary>Compares the spatial index with a check of every collider after random moves and removals.</summary>
    [Fact]
    public void PhysicsQueriesFindAllMovingColliders()
    {
        // The fixed seed makes a failure repeatable.
        var random = new RandomSource(7);
        var colliders = new List<SolidCollider>();
        for (var round = 0; round < 12; round++)
        {
            for (var i = 0; i < 60; i++)
            {
                var sceneObject = new SceneObject("thing");
                colliders.Add(i % 2 == 0 ? sceneObject.AddComponent<BoxCollider>() : sceneObject.AddComponent<SphereCollider>());
                sceneObject.Transform.LocalScale = new Vector3(random.Range(1f, 20f), random.Range(0f, 9f), 5f);
            }

            for (var i = 0; i < colliders.Count; i += random.Range(1, 5))
            {
                // Every third index makes a jump of up to 100 units, the others shift by at most
                // 1, so the index meets both large and small moves. The loop skips some colliders,
                // which stay where they were.
                colliders[i].Transform.Position += random.NextPointInSphere() * (i % 3 == 0 ? 100f : 1f);
                colliders[i].Transform.Rotate(random.NextDirection() * 90f);
            }

            for (var i = 0; i < 20; i++)
            {
                var index = random.Range(0, colliders.Count);
                EngineObject.DestroyNow(colliders[index].Owner);
                // Each round adds 60 and removes 20, so the number grows by 40 a round. The list
                // has to lose the same collider as the engine, or the expected sets would contain
                // destroyed ones.
                colliders.RemoveAt(index);
            }

            for (var i = 0; i < 40; i++)
            {
                // The first ray runs along an axis, so two components of its direction are zero, a
                // special case for box tests that divide by them.
                var ray = new Ray(random.NextPointInSphere() * 100f, i == 0 ? Vector3.UnitX : random.NextDirection());
                // Room for every collider, so a full buffer can't hide a missing hit.
                var hits = new RayHit[colliders.Count];
                var hitCount = Physics.Raycast(ray, hits, 80f); // the first query updates the index
                var expectedColliders =
                    colliders.Where(collider => collider.Solid.Intersects(ray.Origin, ray.Direction, 80f, out _)).ToHashSet();
                Assert.Equal(expectedColliders, hits[..hitCount].Select(static hit => (SolidCollider)hit.Collider).ToHashSet());
                // Sorting must change nothing, which proves that the hits already come nearest
                // first.
                Assert.Equal(hits[..hitCount].OrderBy(static hit => hit.Distance), hits[..hitCount]);

                var nearColliders = new Collider[colliders.Count];
                hitCount = Physics.OverlapSphere(ray.Origin, 15f, nearColliders);
                // A collider that contains the centre returns the centre itself as its closest
                // point, so its distance is 0 and it counts as near.
                Assert.Equal(
                    colliders.Where(collider => Vector3.Distance(collider.ClosestPoint(ray.Origin), ray.Origin) <= 15f)
                        .ToHashSet(),
                    nearColliders[..hitCount].Cast<SolidCollider>().ToHashSet());
            }
        }
    }

    /// <summary>
    /// The size comes from the object's scale while the collider keeps its unit size, so children
    /// inherit the scale as well.
    /// </summary>
    private static BoxCollider Box(string name, Vector3 position, Vector3 scale)
    {
        var sceneObject = new SceneObject(name);
        sceneObject.Transform.Position = position;
        sceneObject.Transform.LocalScale = scale;
        return sceneObject.AddComponent<BoxCollider>();
    }

    private IEnumerable<string> GetHitNames(int count) => hits[..count].Select(static hit => hit.Transform.Name);
}
