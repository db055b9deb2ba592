using FleetClient.Testing;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>
/// Two ships on an empty battlefield with the local judge: 1 is the player's, 2 the computer's. Attributes that aren't set are 0,
/// so every shot hits and none is critical.
/// </summary>
internal sealed class JudgeRig : IDisposable
{
    public const int Shot = 500;

    private readonly BattleRig rig = new();
    private readonly FiringRange range;

    /// <param name="change">Changes the battle's start message before the battle is created.</param>
    public JudgeRig(Action<S2CFightEnter>? change = null)
    {
        var fight = BattleRig.NewFight();
        rig.AddShip(fight, BattleRig.Me, CampId.FriendPlayer).@base!.attrs = Points();
        var enemy = rig.AddShip(fight, 0, CampId.EnemyRobot, 2104);
        (enemy.groupId, enemy.groupOrder, enemy.@base!.attrs) = (1, 1, Points());
        change?.Invoke(fight);
        range = new FiringRange(fight, seed: 1);
        (Own, Enemy) = (range.Ships[0], range.Ships[1]);
    }

    public Spaceship Own { get; }

    public Spaceship Enemy { get; }

    public TestHost Host => rig.Host;

    public static LocalServerManager Judge => LocalServerManager.Instance;

    public static LSMSpaceship Mirror(int entityId) => Judge.GetShip(entityId)!;

    public static PB.Attribute New(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    /// <summary>Adds a device with these attributes to a ship, and a projectile in flight.</summary>
    public static BaseDevice Arm(Spaceship ship, int deviceId, params List<PB.Attribute> attributes)
    {
        var record = new DeviceRData(DeviceStorage.Instance.GetDataByDeviceId(deviceId)!);
        record.SetServerData(new FightDevice
        {
            @base = new FightObject { entityId = 300 + ship.EntityId, defineId = deviceId, attrs = attributes },
        });
        var device = new NormalDevice(record.m_entityId, ship, record);
        EntityManager.Instance.Add(device);
        SkillEntityManager.Instance.Add(
            [new FightBullet { @base = new FightObject { entityId = Shot } }], ship, device.EntityId,
            EntityType.Orv_Bullet, record.m_deviceSkillRenderRData);
        return device;
    }

    public static void Hit(
        int targetId = 2, ShipPart part = ShipPart.SP_Forward, CollisionType type = CollisionType.CT_ShipPart,
        int splinters = 0) =>
        Judge.C2SFightHitTarget(new C2SFightHitTarget
        {
            request =
            {
                new HitTargetRequest
                {
                    atkShipId = 1, targetId = targetId, skillId = Shot, collisionType = type, hitPart = part,
                    hitPos = new XYZPos { xyz = [0, 0, 0] }, childFightBulletNum = splinters,
                },
            },
        });

    /// <summary>Advances the battle's clock.</summary>
    public void Run(double seconds)
    {
        const double Frame = 0.1;
        for (var time = 0.0; time < seconds - (Frame / 2); time += Frame)
        {
            Host.RunFrames(1, Frame);
            FiringRange.Update();
        }
    }

    public void Dispose()
    {
        range.Dispose();
        rig.Dispose();
    }

    private static List<PB.Attribute> Points() =>
    [
        New(AttributeTypeEnum.Mass, 1010), New(AttributeTypeEnum.SP_Propulsion, 500),
        New(AttributeTypeEnum.SP_CollisionFactorHead, 100), New(AttributeTypeEnum.SP_StructureMaxHp, 10000),
        New(AttributeTypeEnum.SP_MaxEnergy, 100), New(AttributeTypeEnum.SP_InitialEnergyPercent, 10000),
        New(AttributeTypeEnum.SP_StructureHp, 10000), New(AttributeTypeEnum.SP_StructureHpHead, 50),
        New(AttributeTypeEnum.SP_StructureHpTail, 50), New(AttributeTypeEnum.SP_ArmorHpHead, 100),
        New(AttributeTypeEnum.SP_ShieldMaxHp, 80), New(AttributeTypeEnum.SP_ShieldHp, 80),
    ];
}
