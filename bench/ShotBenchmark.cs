/*
 * Builds a battle of 60 ships without graphics and measures its logic step in two states. In the
 * first, each ship has fired one salvo of bullets that barely move and live very long, so step
 * after step handles the same load; this is compared with two simple loops. MeasureSteadyFire then
 * replaces the emitters and counts the bytes allocated while short-lived bullets come and go. The
 * battle lives in static state of Game and TimeInfo, which Run sets up first and closes or resets
 * at the end.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.EventType;
using PB;
using Scene = Orv.Scene;

namespace FleetClient.Bench;

/// <summary>Time of a logic step of the battle simulation with many projectiles between ships.</summary>
public sealed class ShotBenchmark : IBenchmark
{
    private const int Ships = 60;
    private const int Bullets = 2000;
    private const int Steps = 5;

    /// <summary>Steps between two salvos, and the number of steps to measure.</summary>
    private const int Rhythm = 10;
    private const int SteadySteps = 3000;

    // Distance between ships in the grid, large enough that projectiles don't hit anything.
    private const int Row = 10;
    private const float Spacing = 200;

    private static readonly BulletData bulletData = new() { lifeTime = 100_000_000, speed = 0.001f, maxDistance = 300 };

    /// <summary>
    /// Shift of a baseline projectile per step: the speed of bulletData divided by 30.
    /// </summary>
    private static readonly Vector3 movement = new(0, 0, 0.001f / 30);

    private readonly Vector3[] positions = new Vector3[Bullets];
    /// <summary>
    /// Takes the results of both baseline loops, so that their comparisons have an effect. The
    /// value itself is not reported.
    /// </summary>
    private int hitCount;

    public void Run(ResultTable table)
    {
        TimeInfo.Source = new FastClock();
        TimeInfo.Instance.FixedUpdate(); // resets the clock that earlier benchmarks have changed
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        Game.EventSystem.Add(typeof(Game).Assembly.GetTypes());
        UIEventComponentSystem.CreateEmptyRoot();
        MonoBridge.Instance.Init(null, CodeMode.None, isSkillTest: true);
        Game.Scene.AddComponent<StateFrameComponent>();
        Game.Scene.AddComponent<StateFrameTimerComponent>();
        Game.Scene.AddComponent<ZoneSceneManagerComponent>();
        var scene = Game.BattleScene = SceneFactory.CreateZoneScene(1, "Game", Game.Scene);
        scene.RemoveComponent<ResLoaderComponent>(); // no effects are loaded, because nothing is drawn
        scene.AddComponent<UnitComponent>();
        scene.AddComponent<AOIManagerComponent>();
        scene.AddComponent<BulletManagerComponent>();
        // ToArray is needed: a lazy query would add the ships to the scene again each time it is
        // enumerated.
        var ships = Enumerable.Range(1, Ships).Select(id => AddShip(scene, id)).ToArray();
        Array.ForEach(ships, Fire);
        // Runs before the bullets are collected below, so that the emitters just created can fire
        // their salvo.
        Game.FixedUpdate();

        // A copy of the current bullets. Its length goes into the title, so the table shows the
        // real count and not the constant.
        var bullets = scene.GetComponent<BulletManagerComponent>()!.allBullets.Values.ToArray();
        var stepName = $"a logic step with {bullets.Length:N0} bullets among {Ships} ships";
        table.MeasureRatio(
            $"{stepName}, against a bare loop", 5, static () => Repeat(Game.FixedUpdate), () => Repeat(() => CountNearby(ships)));
        // Collected in advance, so that the baseline pays only for the tests and not for looking
        // up components. The ships contribute 60 * 4 = 240 shapes, and each bullet shape is tested
        // against all of them.
        var (bulletShapes, shipShapes) = (GetShapes(bullets), GetShapes(ships));
        table.MeasureRatio(
            $"{stepName}, against testing all pairs", 0.1,
            static () => Repeat(Game.FixedUpdate), () => Repeat(() => TestPairs(bulletShapes, shipShapes)));
        table.MeasureAllocation("such a step", Game.FixedUpdate);
        MeasureSteadyFire(table, ships);
        Game.BattleScene = null;
        Game.Close();
        TimeInfo.Source = TimeProvider.System;
    }

    /// <summary>Ships fire continuously. Projectiles hit a ship or expire.</summary>
    private static void MeasureSteadyFire(ResultTable table, Unit[] ships)
    {
        // Removes the emitters of the first salvo, so that the bullets fired from here on come
        // from the new one.
        Array.ForEach(ships, static ship => ship.GetComponent<SkillComponent>()!.ClearAllEmitters(exceptTactical: false));
        var emitter = new EmitterData
        {
            mouths =
            [
                new EmitterMouthData
                {
                    bulletCount = 3, interval = 66, mouthEmitBulletType = EMouthEmitBulletType.Pulse,
                    bullets = [new BulletData { lifeTime = 900, speed = 300, maxDistance = 400, radius = 2 }],
                },
            ],
        };
        // The first 3,000 steps are a warm-up, in which collections can grow to the size they
        // need. Only the second run is counted.
        FireContinuously();
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        FireContinuously();
        var allocatedBytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        // Divides as double to keep fractions: 1,500 bytes in 3,000 steps show as 0.5 bytes.
        table.Add($"a step of {Ships} ships in steady fire", $"{(double)allocatedBytes / SteadySteps:0.0} bytes", "0 bytes");

        void FireContinuously()
        {
            for (var step = 0; step < SteadySteps; step++)
            {
                // Spreads the fire evenly, so that each ship fires in every tenth step. In step 23
                // the loop starts at 3 and takes ships 3, 13, 23 and so on up to 53, six in all.
                for (var i = step % Rhythm; i < ships.Length; i += Rhythm)
                {
                    // Aims at the next ship, which is in the other camp because camps alternate
                    // with the ID. The remainder wraps the end around: ship 60 of camp 1 aims at
                    // ship 1 of camp 2.
                    Fire(ships[i], emitter, ships[(i + 1) % ships.Length].position);
                }

                Game.FixedUpdate();
            }
        }
    }

    private static void Repeat(Action action)
    {
        for (var i = 0; i < Steps; i++)
        {
            action();
        }
    }

    private static CollisionShape[] GetShapes(Unit[] units) =>
        [.. units.SelectMany(static unit => unit.GetComponent<CollisionComponent>()!.CollisionShapes)];

    /// <summary>Adds a ship with four box colliders.</summary>
    private static Unit AddShip(Scene scene, int id)
    {
        var unitComponent = scene.GetComponent<UnitComponent>()!;
        var unit = unitComponent.AddChildWithId<Unit, int>(id, 0);
        (unit.isActive, unit.IsDead, unit.EntityType, unit.campId) = (true, false, EntityType.Orv_Spaceship, 1 + id % 2);
        unitComponent.Add(unit);
        // IDs start at 1, so the first cell stays empty: ship 1 is at (200, 0, 0), ship 10 at (0,
        // 0, 200) and ship 60 at (0, 0, 1200).
        var position = new Vector3(id % Row * Spacing, 0, id / Row * Spacing);
        var collision = unit.AddComponent<CollisionComponent>();
        for (var i = 0; i < 4; i++)
        {
            collision.AddCollision(new BoxShape(new Vector3(10, 10, 20), position, Quaternion.Identity, default), false);
        }

        unit.AddComponent<AOIEntity, int, Vector3>(250_000, position);
        unit.Position = position;
        return unit;
    }

    /// <summary>
    /// Adds the SkillComponent and therefore runs once per ship. MeasureSteadyFire relies on that
    /// component and uses the other overload for its salvos.
    /// </summary>
    private static void Fire(Unit ship)
    {
        ship.AddComponent<SkillComponent>();
        var mouth = new EmitterMouthData
        {
            bulletCount = Bullets / Ships + 1, bullets = [bulletData], strafeType = EStrafeType.Random, strafeRangeAngle = 180,
        };
        Fire(ship, new EmitterData { mouths = [mouth] }, ship.position + new Vector3(0, 0, 250));
    }

    /// <summary>
    /// Firing goes through the event system, so it depends on the types that Run has added there.
    /// </summary>
    private static void Fire(Unit ship, EmitterData emitter, Vector3 targetPosition) => Game.EventSystem.Publish(new CreateEmitter
    {
        owner = ship, emitterData = emitter, skillIndex = 1, muzzleIndex = 0, targetPos = targetPosition,
    });

    /// <summary>Baseline: moves the same number of projectiles and counts the ships near each.</summary>
    private void CountNearby(Unit[] ships)
    {
        // The ref makes the addition move the element in the array, so the positions carry over to
        // the next step.
        foreach (ref var position in positions.AsSpan())
        {
            position += movement;
            foreach (var ship in ships)
            {
                // Compares squares to avoid a square root: a ship counts if it is nearer than 200,
                // so if the square is below 40,000.
                hitCount += Vector3.DistanceSquared(position, ship.position) < Spacing * Spacing ? 1 : 0;
            }
        }
    }

    /// <summary>Baseline: tests every projectile against every collider.</summary>
    private void TestPairs(CollisionShape[] bulletShapes, CollisionShape[] shipShapes)
    {
        foreach (var bulletShape in bulletShapes)
        {
            foreach (var shipShape in shipShapes)
            {
                hitCount += shipShape.Intersects(bulletShape) ? 1 : 0;
            }
        }
    }
}
