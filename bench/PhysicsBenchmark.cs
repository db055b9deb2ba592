/*
 * Compares the engine's raycasts with a linear test of each ray against each collider, first in a
 * still scene and then with some colliders moved before each run. Both ways must find the same
 * number of hits in the still scene. Ships are added only after the ray tests, so they do not
 * affect them, and one physics step is then measured for allocations. The random source has a
 * fixed seed, so runs use the same scene.
 */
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
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var random = new RandomSource(1);
        // The array matters: a lazy sequence would create new colliders each time it was
        // enumerated.
        var colliders = Enumerable.Range(0, Colliders).Select(i => CreateCollider(random, i)).ToArray();
        var rays = Enumerable.Range(0, Rays)
            .Select(_ => new Ray(random.NextPointInSphere() * 2000f, random.NextDirection()))
            .ToArray();

        var (hitCount, expectedCount) = (0, 0);
        table.MeasureRatio("1,000 rays against 2,000 colliders, against testing all pairs", 0.05, () =>
        {
            hitCount = rays.Count(static ray => Physics.Raycast(ray, out _, 5000f));
        }, () => expectedCount = rays.Count(ray => HitsAny(colliders, ray, 5000f)));
        table.Add("rays that hit, by both ways", $"{hitCount} and {expectedCount}", "the same");

        var step = 0f;
        table.MeasureRatio("the same with 200 of the colliders moved before", 0.05, () =>
        {
            // Alternates between 1 and 0, so the offset alternates between +1 and -1 and the
            // colliders do not drift away over many runs. Moving them is part of the measured
            // time.
            step = 1f - step;
            for (var i = 0; i < 200; i++)
            {
                colliders[i].Transform.Translate(new Vector3(step * 2f - 1f, 0f, 0f), inWorld: true);
            }

            hitCount = rays.Count(static ray => Physics.Raycast(ray, out _, 5000f));
        }, () => expectedCount = rays.Count(ray => HitsAny(colliders, ray, 5000f)));

        for (var i = 0; i < 60; i++)
        {
            // Ten ships per row: ship 27 stands at (315, 5000, 36). Rows are 18 apart but the
            // boxes are 20 deep, so neighbouring rows overlap by 2 and push each other, while
            // columns 45 apart leave gaps.
            CreateShip(new Vector3(i % 10 * 45f, 5000f, i / 10 * 18f));
        }

        table.MeasureAllocation("a physics step of 60 ships, many of them touching", engine.Physics.SimulateStep);
    }

    private static SolidCollider CreateCollider(RandomSource random, int index)
    {
        var sceneObject = new SceneObject("collider");
        sceneObject.Transform.Position = random.NextPointInSphere() * 2000f;
        sceneObject.Transform.Rotation = Maths.LookRotation(random.NextDirection());
        sceneObject.Transform.LocalScale = Vector3.One * random.Range(10f, 80f);
        return index % 2 == 0 ? sceneObject.AddComponent<BoxCollider>() : sceneObject.AddComponent<SphereCollider>();
    }

    private static void CreateShip(Vector3 position)
    {
        var ship = new SceneObject("ship");
        ship.Transform.Position = position;
        // Keeps the ships at their common height, so they can only push each other sideways.
        ship.AddComponent<RigidBody>().Constraints = BodyConstraints.FreezePositionY;
        for (var part = 0; part < 3; part++)
        {
            new SceneObject("part", ship.Transform).AddComponent<BoxCollider>().Size = new Vector3(20f, 8f, 20f);
        }
    }

    /// <summary>
    /// Goes through the whole array even after a hit, and passes the nearest distance so far as the
    /// new limit. It thus finds the nearest collider, as a raycast does, though only whether there
    /// was one is returned.
    /// </summary>
    private static bool HitsAny(SolidCollider[] colliders, Ray ray, float maxDistance)
    {
        var nearestDistance = maxDistance;
        SolidCollider? nearestCollider = null;
        foreach (var collider in colliders)
        {
            if (collider.Solid.Intersects(ray.Origin, ray.Direction, nearestDistance, out var distance))
            {
                (nearestDistance, nearestCollider) = (distance, collider);
            }
        }

        return nearestCollider is not null;
    }
}
