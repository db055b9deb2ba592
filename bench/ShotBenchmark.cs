using System.Numerics;
using FleetEngine;
using Orv;
using Orv.EventType;
using PB;
using Scene = Orv.Scene;

namespace FleetClient.Bench;

/// <summary>A logic step of the battle world while many bullets fly between ships.</summary>
public sealed class ShotBenchmark : IBenchmark
{
    private const int Ships = 40;
    private const int Bullets = 200;
    private const int Steps = 20;

    private static readonly BulletData shell = new() { lifeTime = 100_000_000, speed = 0.001f, maxDistance = 300 };

    private int touched;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        Game.EventSystem.Add(typeof(Game).Assembly.GetTypes());
        MonoBridge.Instance.Init(null, CodeMode.None, isSkillTest: true);
        Game.Scene.AddComponent<StateFrameComponent>();
        Game.Scene.AddComponent<StateFrameTimerComponent>();
        Game.Scene.AddComponent<ZoneSceneManagerComponent>();
        var scene = Game.BattleScene = SceneFactory.CreateZoneScene(1, "Game", Game.Scene);
        scene.AddComponent<UnitComponent>();
        scene.AddComponent<AOIManagerComponent>();
        scene.AddComponent<BulletManagerComponent>();
        var ships = Enumerable.Range(1, Ships).Select(id => AddShip(scene, id)).ToArray();
        Fire(ships[0]);
        Game.FixedUpdate();

        var shots = scene.GetComponent<BulletManagerComponent>()!.allBullets.Values.ToArray();
        table.Ratio(
            $"a logic step with {shots.Length} bullets among {Ships} ships, against testing all pairs", null,
            static () => Repeat(Game.FixedUpdate), () => Repeat(() => TestPairs(shots, ships)));
        table.Allocation("such a step", Game.FixedUpdate);
        Game.BattleScene = null;
        Game.Close();
    }

    private static void Repeat(Action step)
    {
        for (var i = 0; i < Steps; i++)
        {
            step();
        }
    }

    /// <summary>On a wide ring, each of four boxes. The first is the one that fires, from the middle.</summary>
    private static Unit AddShip(Scene scene, int id)
    {
        var units = scene.GetComponent<UnitComponent>()!;
        var unit = units.AddChildWithId<Unit, int>(id, 0);
        (unit.isActive, unit.IsDead, unit.EntityType, unit.campId) = (true, false, EntityType.Orv_Spaceship, Math.Min(id, 2));
        units.Add(unit);
        var place = id == 1 ? default : Vector3.Transform(new Vector3(0, 0, 120), Maths.Euler(0, id * 9, 0));
        var hull = unit.AddComponent<CollisionComponent>();
        for (var i = 0; i < 4; i++)
        {
            hull.AddCollision(new BoxShape(new Vector3(10, 10, 20), place, Quaternion.Identity, default), false);
        }

        unit.AddComponent<AOIEntity, int, Vector3>(250_000, place);
        unit.Position = place;
        return unit;
    }

    private static void Fire(Unit ship)
    {
        ship.AddComponent<SkillComponent>();
        var mouth = new EmitterMouthData
        {
            bulletCount = Bullets, bullets = [shell], strafeType = EStrafeType.Random, strafeRangeAngle = 180,
        };
        Game.EventSystem.Publish(new CreateEmitter
        {
            owner = ship, emitterData = new EmitterData { mouths = [mouth] }, skillIndex = 1, muzzleIndex = 0,
            targetPos = new Vector3(0, 0, 250),
        });
    }

    private void TestPairs(Unit[] shots, Unit[] ships)
    {
        foreach (var shot in shots)
        {
            var shape = shot.GetComponent<CollisionComponent>()!;
            foreach (var ship in ships)
            {
                touched += ship.GetComponent<CollisionComponent>()!.IsIntersect(shape, false, false)[1].isIntersect ? 1 : 0;
            }
        }
    }
}
