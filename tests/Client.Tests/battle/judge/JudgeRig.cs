/*
 * Sets up a small battle for the judge tests and offers shortcuts to arm a ship, report a hit and
 * let time pass. The constructor fills the start message, lets the caller change it and only then
 * creates the battle from it. Each ship exists twice, as Own or Enemy in the battle and as the
 * judge's copy from GetJudgeShip, and a value set on one isn't necessarily set on the other. Tests
 * call AddWeapon before Hit, because Hit refers to the shot that AddWeapon creates.
 */
using FleetClient.Testing;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>
/// Two ships on an empty battlefield with the local judge: 1 is the player's, 2 the computer's. Attributes that aren't set are 0,
/// so every shot hits and none is critical.
/// </summary>
internal sealed class JudgeRig : IDisposable
{
    /// <summary>
    /// Every projectile from AddWeapon gets this id, and Hit reports it.
    /// </summary>
    public const int ShotId = 500;

    private readonly BattleRig battleRig = new();
    private readonly FiringRange firingRange;

    /// <param name="configureFight">Changes the battle's start message before the battle is created.</param>
    public JudgeRig(Action<S2CFightEnter>? configureFight = null)
    {
        var fight = BattleRig.CreateFight();
        battleRig.AddShip(fight, BattleRig.LocalPlayerId, CampId.FriendPlayer).@base!.attrs = CreateShipAttributes();
        var enemy = battleRig.AddShip(fight, 0, CampId.EnemyRobot, 2104);
        (enemy.groupId, enemy.groupOrder, enemy.@base!.attrs) = (1, 1, CreateShipAttributes());
        // Last chance to change the message, since the next statement builds the battle from it.
        configureFight?.Invoke(fight);
        firingRange = new FiringRange(fight, seed: 1);
        (Own, Enemy) = (firingRange.Ships[0], firingRange.Ships[1]);
    }

    public Spaceship Own { get; }

    public Spaceship Enemy { get; }

    public TestHost Host => battleRig.Host;

    public static LocalServerManager Judge => LocalServerManager.Instance;

    /// <summary>
    /// The judge calculates from this copy, so a test that needs special attributes sets them here.
    /// The id must belong to a ship of the battle.
    /// </summary>
    public static LSMSpaceship GetJudgeShip(int entityId) => Judge.GetShip(entityId)!;

    public static PB.Attribute New(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    /// <summary>Adds a device with these attributes to a ship, and a projectile in flight.</summary>
    public static BaseDevice AddWeapon(Spaceship ship, int deviceId, params List<PB.Attribute> attributes)
    {
        var deviceData = new DeviceRData(DeviceStorage.Instance.GetDataByDeviceId(deviceId)!);
        // The device's id is 300 plus the ship's, so 301 or 302. A second device on the same ship
        // would get the same id.
        deviceData.SetServerData(new FightDevice
        {
            @base = new FightObject { entityId = 300 + ship.EntityId, defineId = deviceId, attrs = attributes },
        });
        var device = new NormalDevice(deviceData.m_entityId, ship, deviceData);
        EntityManager.Instance.Add(device);
        // The projectile is tied to the ship and the device, which lets the judge find out who
        // fired it and with which attributes.
        SkillEntityManager.Instance.Add(
            [new FightBullet { @base = new FightObject { entityId = ShotId } }], ship, device.EntityId,
            EntityType.Orv_Bullet, deviceData.m_deviceSkillRenderRData);
        return device;
    }

    public static void Hit(
        int targetId = 2, ShipPart hitPart = ShipPart.SP_Forward, CollisionType collisionType = CollisionType.CT_ShipPart,
        int splinterCount = 0) =>
        Judge.C2SFightHitTarget(new C2SFightHitTarget
        {
            request =
            {
                new HitTargetRequest
                {
                    atkShipId = 1, targetId = targetId, skillId = ShotId, collisionType = collisionType, hitPart = hitPart,
                    hitPos = new XYZPos { xyz = [0, 0, 0] }, childFightBulletNum = splinterCount,
                },
            },
        });

    /// <summary>Advances the battle's clock.</summary>
    public void Run(double seconds)
    {
        const double FrameSeconds = 0.1;
        // Half a frame of tolerance absorbs rounding errors. Ten steps of 0.1 add up to slightly
        // less than 1, so without it Run(1) would take 11 frames instead of 10.
        for (var elapsed = 0.0; elapsed < seconds - (FrameSeconds / 2); elapsed += FrameSeconds)
        {
            Host.RunFrames(1, FrameSeconds);
            // The host's frame has to come first, so that the battle and its judge update with the
            // new time.
            FiringRange.Update();
        }
    }

    public void Dispose()
    {
        // The battle goes before the rig it was built on.
        firingRange.Dispose();
        battleRig.Dispose();
    }

    /// <summary>
    /// Each call creates a new list, so the ships don't share one. Only the bow has armour, and
    /// only bow and stern have part points. 10000 for the initial energy is 100%, so a ship starts
    /// with its full 100.
    /// </summary>
    private static List<PB.Attribute> CreateShipAttributes() =>
    [
        New(AttributeTypeEnum.Mass, 1010), New(AttributeTypeEnum.SP_Propulsion, 500),
        New(AttributeTypeEnum.SP_CollisionFactorHead, 100), New(AttributeTypeEnum.SP_StructureMaxHp, 10000),
        New(AttributeTypeEnum.SP_MaxEnergy, 100), New(AttributeTypeEnum.SP_InitialEnergyPercent, 10000),
        New(AttributeTypeEnum.SP_StructureHp, 10000), New(AttributeTypeEnum.SP_StructureHpHead, 50),
        New(AttributeTypeEnum.SP_StructureHpTail, 50), New(AttributeTypeEnum.SP_ArmorHpHead, 100),
        New(AttributeTypeEnum.SP_ShieldMaxHp, 80), New(AttributeTypeEnum.SP_ShieldHp, 80),
    ];
}
