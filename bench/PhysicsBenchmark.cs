using System.Numerics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Raycasts against many colliders, and a physics step with many ships that push each other.</summary>
public sealed class PhysicsBenchmark : IBenchmark
{
    private const int Rays = 1000;
    private const int Colliders = 2000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        var random = new RandomSource(1);
        var solids = Enumerable.Range(0, Colliders).Select(i => MakeCollider(random, i)).ToArray();
        var rays = Enumerable.Range(0, Rays)
            .Select(_ => new Ray(random.NextPointInSphere() * 2000f, random.NextDirection()))
            .ToArray();

        var (found, foundByAll) = (0, 0);
        table.Ratio("1,000 rays against 2,000 colliders, against testing all pairs", 0.05, () =>
        {
            found = rays.Count(static ray => Physics.Raycast(ray, out _, 5000f));
        }, () => foundByAll = rays.Count(ray => HitsAny(solids, ray, 5000f)));
        table.Add("rays that hit, by both ways", $"{found} and {foundByAll}", "the same");

        var step = 0f;
        table.Ratio("the same with 200 of the colliders moved before", 0.05, () =>
        {
            step = 1f - step;
            for (var i = 0; i < 200; i++)
            {
                solids[i].Transform.Translate(new Vector3(step * 2f - 1f, 0f, 0f), inWorld: true);
            }

            found = rays.Count(static ray => Physics.Raycast(ray, out _, 5000f));
        }, () => foundByAll = rays.Count(ray => HitsAny(solids, ray, 5000f)));

        for (var i = 0; i < 60; i++)
        {
            MakeShip(new Vector3(i % 10 * 45f, 5000f, i / 10 * 18f));
        }

        table.Allocation("a physics step of 60 ships, many of them touching", engine.Physics.SimulateStep);
    }

    private static SolidCollider MakeCollider(RandomSource random, int index)
    {
        var thing = new SceneObject("collider");
        thing.Transform.Position = random.NextPointInSphere() * 2000f;
        thing.Transform.Rotation = Maths.LookRotation(random.NextDirection());
        thing.Transform.LocalScale = Vector3.One * random.Range(10f, 80f);
        return index % 2 == 0 ? thing.AddComponent<BoxCollider>() : thing.AddComponent<SphereCollider>();
    }

    private static void MakeShip(Vector3 position)
    {
        var ship = new SceneObject("ship");
        ship.Transform.Position = position;
        ship.AddComponent<RigidBody>().Constraints = BodyConstraints.FreezePositionY;
        for (var part = 0; part < 3; part++)
        {
            new SceneObject("part", ship.Transform).AddComponent<BoxCollider>().Size = new Vector3(20f, 8f, 20f);
        }
    }

    private static bool HitsAny(SolidCollider[] colliders, Ray ray, float length)
    {
        var nearest = length;
        SolidCollider? hit = null;
        foreach (var collider in colliders)
        {
            if (collider.Solid.Intersects(ray.Origin, ray.Direction, nearest, out var distance))
            {
                (nearest, hit) = (distance, collider);
            }
        }

        return hit is not null;
    }
}
