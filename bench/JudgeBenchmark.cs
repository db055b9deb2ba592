/*
 * Measures the local judge in two separate fights, each created by NewFight from the same
 * attributes. In the first, ship 1 repeatedly hits ship 2 with a weapon from AddWeapon, and
 * HitBaseline computes the same shot without the judge. In the second, many ships carry buffs
 * while time stands still, and an update of the fight is compared with a plain loop over end
 * times. The table host must outlive both fights.
 */
using FleetClient.Testing;
using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.Bench;

/// <summary>Speed of the local judge, which computes hits and buffs. Needs the built content in out/content.</summary>
public sealed class JudgeBenchmark : IBenchmark
{
    private const int Hits = 10_000;
    private const int Ships = 40;
    /// <summary>
    /// Muzzle ids start at 100 times the ship id: ship 1 has 100 to 107, ship 40 has 4000 to 4007.
    /// They stay apart while this is at most 100, and below the weapon's 9000.
    /// </summary>
    private const int MuzzlesPerShip = 8;
    private const int Steps = 100;
    /// <summary>
    /// The weapon draws 40 to 60 damage before modifiers, which is tiny beside this value. It still
    /// fits in an int.
    /// </summary>
    private const int LargeHp = 1_000_000_000;

    private static readonly int[] buffIds =
        [5000011, 5000012, 5000021, 5000031, 5000032, 5000041, 5000051, 5000101, 5000102, 5000103];

    /// <summary>All attributes that affect a hit, so that every step of the damage rules is executed.</summary>
    private static readonly List<PB.Attribute> attributes =
    [
        CreateAttribute(SP_StructureMaxHp, LargeHp), CreateAttribute(SP_StructureHp, LargeHp),
            CreateAttribute(SP_StructureMaxHpHead, LargeHp),
        CreateAttribute(SP_StructureHpHead, LargeHp), CreateAttribute(SP_ArmorMaxHpHead, 1000),
        CreateAttribute(SP_ArmorHpHead, 1000), CreateAttribute(SP_HitRate, 1000),
        CreateAttribute(SP_MissRate, 500), CreateAttribute(SP_MaxMissRate, 3000), CreateAttribute(SP_Crit, 500),
        CreateAttribute(SP_CritDef, 100),
        CreateAttribute(SP_MaxCritRate, 5000), CreateAttribute(SP_CritDamage, 1000), CreateAttribute(SP_CritDamageDef, 500),
        CreateAttribute(SP_DamagePromoteRate, 500),
        CreateAttribute(SP_BeHurtRate, 200), CreateAttribute(SP_MaxFreeDamageRate, 5000), CreateAttribute(SP_BeHurtRateHead, 100),
        CreateAttribute(SP_MaxPartFreeDamageRate, 5000),
    ];

    /// <summary>
    /// One entry for each buff on each ship, 40 * 10 = 400, so the baseline visits as many items as
    /// there are buffs.
    /// </summary>
    private readonly long[] endTimes = new long[Ships * buffIds.Length];
    /// <summary>
    /// Storing the count gives the comparisons a visible effect, so the loop can't be dropped as
    /// useless work.
    /// </summary>
    private int expiredCount;

    /// <summary>
    /// One request is reused for all hits, so that building it isn't part of the measurement.
    /// </summary>
    private readonly C2SFightHitTarget request = new()
    {
        request =
        {
            new HitTargetRequest
            {
                // These ids must match the fight: ships 1 and 2 come from NewFight(2), and 9001 is
                // the projectile added by AddWeapon.
                atkShipId = 1, targetId = 2, skillId = 9001, collisionType = CollisionType.CT_ShipPart,
                hitPart = ShipPart.SP_Forward, hitPos = PositionHelper.ToXYZPos(default),
            },
        },
    };

    public void Run(ResultTable table)
    {
        // The path is relative to the working directory, so the benchmark has to be started from
        // the folder that contains out.
        using var host = new TableHost(Path.GetFullPath(Path.Combine("out", "content", "app")));
        using (new FiringRange(NewFight(2), seed: 1))
        {
            // Removes the listeners that apply the judge's results to ships, so that only the judge is measured.
            ProcessorManager.Instance.Destroy();
            JudgeEvents.TargetHit.Listen(static _ => { });
            // The weapon must be registered before the first hit is judged. The baseline gets the
            // same weapon data and attributes as the fight, so both sides compute with equal
            // numbers.
            var baseline = new HitBaseline(AddWeapon(), attributes);
            table.MeasureRatio(
                $"{Hits:N0} hits judged and answered, against the bare formula", 3, JudgeHits, () => CalculateHits(baseline),
                rounds: 500);
            table.MeasureAllocation("a judged hit", () => LocalServerManager.Instance.C2SFightHitTarget(request));
        }

        using (new FiringRange(NewFight(Ships), seed: 1))
        {
            // Time is stopped, so that no buff expires.
            BattleTimeManager.Instance.SetTimeScale(0);
            foreach (var buffId in buffIds)
            {
                // Ship ids run from 1, as NewFight assigns them.
                for (var ship = 1; ship <= Ships; ship++)
                {
                    LocalServerManager.Instance.AddBuff(ship, buffId, -1);
                }
            }

            // Both sides repeat 100 steps, so the baseline makes 100 * 400 = 40,000 comparisons
            // per call.
            table.MeasureRatio(
                $"{Steps} steps of {Ships} ships with {buffIds.Length} buffs each, against comparing their times", null,
                static () => Repeat(Steps, FiringRange.Update), () => Repeat(Steps, CompareTimes));
            table.MeasureAllocation("such a step", FiringRange.Update);
        }
    }

    private static void Repeat(int count, Action action)
    {
        for (var i = 0; i < count; i++)
        {
            action();
        }
    }

    /// <summary>A fight of player ships with all data that the judge needs.</summary>
    private static S2CFightEnter NewFight(int shipCount) => new()
    {
        fightType = FightType.PVE,
        battleId = 10001,
        maxEntityId = 10_000,
        player =
        {
            new FightPlayer
            {
                // The same role id is used for the player, the master and the owner of the ships,
                // so the whole fight belongs to one player.
                @base = new SimplePlayer { roleId = TableHost.RoleId }, campId = (int)CampId.FriendPlayer,
            },
        },
        master = new Master { masterId = TableHost.RoleId },
        ship =
        [
            .. Enumerable.Range(1, shipCount).Select(static id => new FightShip
            {
                @base = new FightObject
                {
                    ownerId = TableHost.RoleId, entityId = id, defineId = 2001, campId = (int)CampId.FriendPlayer,
                    attrs = attributes,
                },
                muzzle =
                [
                    .. Enumerable.Range(100 * id, MuzzlesPerShip).Select(
                        static muzzleId => new FightMuzzle { entityId = muzzleId }),
                ],
            }),
        ],
    };

    private static PB.Attribute CreateAttribute(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    /// <summary>Adds a weapon and a projectile to the first ship.</summary>
    private static DeviceRData AddWeapon()
    {
        // Device 1002 must exist in the loaded tables, otherwise there is no data to build the
        // weapon from.
        var weaponData = new DeviceRData(DeviceStorage.Instance.GetDataByDeviceId(1002)!);
        // Supplies the attributes that HitBaseline later reads from the weapon's fields, and comes
        // before the entity id is used for registration.
        weaponData.SetServerData(new FightDevice
        {
            @base = new FightObject
            {
                entityId = 9000, defineId = 1002,
                attrs =
                [
                    CreateAttribute(Device_MinDamage, 40), CreateAttribute(Device_MaxDamage, 60),
                        CreateAttribute(Device_HitRate, 9000),
                    CreateAttribute(Device_Crit, 200), CreateAttribute(Device_CritDamage, 13_000),
                ],
            },
        });
        // Ship 1 exists only once the firing range has been created, so this method must be called
        // inside its scope.
        var ship = (Spaceship)EntityManager.Instance.Get(1)!;
        EntityManager.Instance.Add(new NormalDevice(weaponData.m_entityId, ship, weaponData));
        // The projectile is tied to its ship and weapon, so that the judge can get from skill id
        // 9001 to the attacker's values.
        SkillEntityManager.Instance.Add(
            [new FightBullet { @base = new FightObject { entityId = 9001 } }], ship, weaponData.m_entityId,
            EntityType.Orv_Bullet, weaponData.m_deviceSkillRenderRData);
        return weaponData;
    }

    private void JudgeHits()
    {
        for (var i = 0; i < Hits; i++)
        {
            LocalServerManager.Instance.C2SFightHitTarget(request);
        }
    }

    private static void CalculateHits(HitBaseline baseline)
    {
        for (var i = 0; i < Hits; i++)
        {
            baseline.SimulateShot();
        }
    }

    private void CompareTimes()
    {
        foreach (var endTime in endTimes)
        {
            // Reads the current time for each entry. An end time equal to the current time counts
            // as expired.
            expiredCount += endTime <= BattleTimeManager.Instance.CurrentTime ? 1 : 0;
        }
    }
}
