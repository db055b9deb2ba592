using System.Numerics;
using FleetClient.Tests.Framework;
using Orv;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>
/// A shooter and targets in a separate battle world with the local judge. Ship 1 fires from the origin along z; ship 2 and all
/// ships that a test adds are its enemies.
/// </summary>
internal sealed class ShotRig : System.IDisposable
{
    public const int GunDeviceId = 1002;
    public const int FirstShotId = 5000;

    /// <summary>Id of an enemy that is a cruiser. Ship 2 is a frigate.</summary>
    public const int Cruiser = 3;

    private readonly JudgeRig judgeRig = new(static fight => fight.ship.Add(new FightShip
    {
        @base = new FightObject
        {
            entityId = Cruiser, defineId = 2021, campId = (int)CampId.EnemyPlayer, attrs = fight.ship[1].@base!.attrs,
        },
        muzzle = [.. Enumerable.Range(200, 16).Select(static id => new FightMuzzle { entityId = id })],
    }));
    private readonly TestFramework framework;
    private readonly Scene scene;
    private readonly BaseDevice gun;
    private int skillIndex;

    public ShotRig()
    {
        framework = new TestFramework(typeof(ShotRig), judgeRig.Host).WithServices();
        Game.Scene.AddComponent<ZoneSceneManagerComponent>();
        scene = Game.BattleScene = SceneFactory.CreateZoneScene(1, "Game", Game.Scene);
        scene.AddComponent<UnitComponent>();
        scene.AddComponent<AOIManagerComponent>();
        scene.AddComponent<BulletManagerComponent>();
        gun = JudgeRig.AddWeapon(judgeRig.Own, GunDeviceId);
        Shooter = AddShip(1, Vector3.Zero, camp: 1);
        Shooter.AddComponent<SkillComponent>();
        JudgeEvents.TargetHit.Listen(Write);
        MathHelper.InitRandom(1);
    }

    public Unit Shooter { get; }

    /// <summary>Hits confirmed by the judge: steps since the shot, and the target's id.</summary>
    public List<(int Step, int Target)> Hits { get; } = [];

    public int Steps { get; private set; }

    public IEnumerable<Unit> Bullets => Units(EntityType.Orv_Bullet);

    public Unit Bullet => Bullets.First();

    public IEnumerable<Unit> Units(EntityType type) =>
        scene.GetComponent<UnitComponent>()!.AllUnits.Where(unit => unit.EntityType == type);

    /// <summary>Adds a ship. Its collision shape is a sphere with radius 5, unless another one is given.</summary>
    public Unit AddShip(int id, Vector3 position, int camp = 2, CollisionShape? hull = null)
    {
        var unit = scene.GetComponent<UnitComponent>()!.AddChildWithId<Unit, int>(id, 0);
        (unit.isActive, unit.IsDead, unit.EntityType, unit.campId) = (true, false, EntityType.Orv_Spaceship, camp);
        scene.GetComponent<UnitComponent>()!.Add(unit);
        unit.AddComponent<CollisionComponent>().AddCollision(hull ?? new SphereShape(5, position, default), false);
        unit.AddComponent<AOIEntity, int, Vector3>(250000, position);
        unit.Position = position;
        return unit;
    }

    /// <summary>Fires an emitter with these mouths. The judge provides the entity ids for their bullets.</summary>
    public void Fire(ESkillType type, Unit? target, Vector3 targetPosition, params List<EmitterMouthData> mouths)
    {
        var emitter = new EmitterData { skillType = type, mouths = mouths };
        var bullets = Enumerable.Range(FirstShotId, mouths.Sum(static mouth => mouth.GetBulletCount()))
            .Select(static id => new FightBullet
            {
                @base = new FightObject
                {
                    entityId = id, campId = 101, attrs = [JudgeRig.New(AttributeTypeEnum.SP_StructureHp, 120)],
                },
            }).ToList();
        SkillEntityManager.Instance.Add(
            bullets, judgeRig.Own, gun.EntityId, EntityType.Orv_Bullet, gun.m_deviceRData.m_deviceSkillRenderRData);
        Shooter.GetComponent<SkillComponent>()!.CacheFightBullets(++skillIndex, bullets);
        Steps = 0;
        Hits.Clear();
        Game.EventSystem.Publish(new Orv.EventType.CreateEmitter
        {
            owner = Shooter, emitterData = emitter, skillIndex = skillIndex, deviceId = GunDeviceId,
            targetUnitId = (int)(target?.Id ?? 0), targetPos = targetPosition,
        });
    }

    public void Step(int count = 1)
    {
        for (; count > 0; count--)
        {
            Steps++;
            framework.Step(33);
        }
    }

    public void Dispose()
    {
        JudgeEvents.TargetHit.Listen(Write, isAdd: false);
        Game.BattleScene = null;

        // Before the framework, because that also disposes the engine, which ships need when they are destroyed.
        SPManager.Instance.Destroy();
        framework.Dispose();
        judgeRig.Dispose();
    }

    private void Write(S2CFightHitTarget reply) => Hits.Add((Steps, reply.result[0].targetId));
}
