/*
 * Hands prepared replies to ProcessorManager, or requests to the rig's judge, and checks what the
 * battle makes of them. The constructor listens to hits, damage and notes, and the Write overloads
 * turn each into a line of text in one list. Tests compare that list, so it shows missing,
 * repeated and misplaced events alike, and read the ships for the lasting effects.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>How the battle applies a judge's replies, local or from the server.</summary>
public sealed class AnswerTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> seen = [];

    public AnswerTests()
    {
        // The event's delegate type picks the matching Write overload, here and in Dispose, where
        // the same method must be named to remove it.
        BattleEvents.Hit.Listen(Write);
        BattleEvents.Damage.Listen(Write);
        BattleEvents.NoteAdded.Listen(Write);
    }

    private static ProcessorManager Hub => ProcessorManager.Instance;

    public void Dispose()
    {
        BattleEvents.Hit.Listen(Write, isAdd: false);
        BattleEvents.Damage.Listen(Write, isAdd: false);
        BattleEvents.NoteAdded.Listen(Write, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void StateTextHitCausesNoDamage()
    {
        // Of the four results two are reported. The second has no damage type or items set, and 77
        // is no known ship. The 0 of the state text must not become the ship's hit points, which
        // end at the 9000 of the critical hit.
        Hub.S2CFightHitTarget(new S2CFightHitTarget
        {
            result =
            {
                NewHit(2, DamageMsgType.DMT_StateText, 0), new HitTargetResult { targetId = 2 },
                NewHit(77, DamageMsgType.DMT_Normal, 0), NewHit(2, DamageMsgType.DMT_Critical, 9000),
            },
        });
        Assert.Equal(["hit 2 DMT_StateText", "hit 2 DMT_Critical"], seen);
        Assert.Equal(9000, rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp));
    }

    [Fact]
    public void KillIsReportedOnce()
    {
        var hit = NewHit(2, DamageMsgType.DMT_Normal, 0);
        hit.isDead = true;
        Hub.S2CFightHitTarget(new S2CFightHitTarget { result = { hit } });
        // The first reply gave two lines, the hit and the coloured note. This call with the
        // unknown id 77 must add none.
        Hub.HandleSPDead(rig.Own, 77);
        Assert.Equal(2, seen.Count);
        Assert.Contains("<color=#FF7D00>", seen[1]);
    }

    [Fact]
    public void RammedShipIsReportedAsDestroyedOnce()
    {
        rig.Enemy.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        // With just 100 hit points left, the collision is certain to destroy the ship.
        rig.Enemy.SetCurHp(SPHpTypeEnum.StructureHp, 100, isForce: true);
        var (here, there) = (new XYZPos { xyz = [0, 0, 0] }, new XYZPos { xyz = [10000, 0, 0] });
        JudgeRig.Judge.C2SFightShipCollide(new C2SFightShipCollide
        {
            request =
            {
                new ShipCollideRequest
                {
                    iShipId = 1, iShipPart = ShipPart.SP_Forward, iCollisionType = CollisionType.CT_ShipPart,
                    iPoint = here, iDirection = there, iSpeed = 1000, pShipId = 2, pShipPart = ShipPart.SP_Forward,
                    pCollisionType = CollisionType.CT_ShipPart, pPoint = there, pDirection = there,
                },
            },
        });
        Assert.False(rig.Enemy.IsExist());
        // Assert.Single fails both without a note and with a second one.
        Assert.Single(seen, static text => text.Contains("<color=#FF7D00>"));

        const int Jammed = 5000105;
        // A buff that comes after the destruction must not attach to the ship.
        JudgeRig.Judge.AddBuff(2, Jammed, 1);
        Assert.Empty(rig.Enemy.GetBuffIds()!);
    }

    [Fact]
    public void BuffsChangeHitPointsAndEnergy()
    {
        // Values replace the old ones instead of being subtracted: hit points go to 9990, then
        // 9980. Just the second entry carries damage, so it alone is reported, as "10 of 2".
        // Energy ends at 5, and the entry for the unknown target 77 is passed over.
        Hub.S2CBuffDamage(new S2CBuffDamage
        {
            buffDamage =
            {
                new BuffDamage { targetId = 2, attrId = 2101, attrValue = 9990 },
                new BuffDamage { targetId = 2, attrId = 2101, attrValue = 9980, damage = 10 },
                new BuffDamage { targetId = 2, attrId = 2110, attrValue = 5 },
                new BuffDamage { targetId = 2, attrId = 2106, attrValue = 100 }, new BuffDamage { targetId = 77 },
            },
        });
        Assert.Equal(["10 of 2"], seen);
        Assert.Equal((9980, 5), (rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp), rig.Enemy.GetCurEnergy()));
    }

    [Fact]
    public void SplitDronesHaveALimitedLifetime()
    {
        // The drone must be registered under id 70, or the hit would have no target.
        DroneManager.Instance.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        var hit = NewHit(70, DamageMsgType.DMT_Normal, 0);
        (hit.collisionType, hit.dividedDrone) = (CollisionType.CT_Drone, [new FightDrone()]);
        Hub.S2CFightHitTarget(new S2CFightHitTarget { result = { hit } });
        // The values are written into the drone of the reply itself, so the test can read them
        // there.
        Assert.Equal((true, 7000), (hit.dividedDrone[0].isDivide, hit.dividedDrone[0].divideLifeTime));
    }

    [Fact]
    public void FightingTimeExcludesRetreat()
    {
        var ships = Fights.StatisticsManager.Instance;
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        ships.UpdateLifeTimeStatistics(1, isBegin: true);
        rig.Run(1.9);
        // Times come out in whole seconds, 1.9 as 2.
        Assert.Equal(2, ships.GetStatisticsInfoBySPEI(1)!.GetLifeTime());

        // The ship starts to retreat, then continues to fight.
        ships.UpdateLifeTimeStatistics(1, isBegin: false);
        rig.Run(2);
        Assert.Equal(2, ships.GetStatisticsInfoBySPEI(1)!.GetLifeTime());
        ships.UpdateLifeTimeStatistics(1, isBegin: true);
        // While the ship is retreating the time stands at 2. Once it fights on, the 2 s in between
        // count after all: 1.9 + 2 = 3.9, shown as 4.
        Assert.Equal(4, ships.GetStatisticsInfoBySPEI(1)!.GetLifeTime());
    }

    /// <summary>
    /// The value is the hit points left after the hit, not the loss, so 0 would empty the ship.
    /// </summary>
    private static HitTargetResult NewHit(int targetId, DamageMsgType type, int value) => new()
    {
        atkShipId = 1, targetId = targetId, collisionType = CollisionType.CT_ShipPart, damageMsgType = type,
        hitItem = { new SkillHitItem { id = 2101, value = value, damage = 1 } },
    };

    private void Write(HitTargetResult hit) => seen.Add($"hit {hit.targetId} {hit.damageMsgType}");

    private void Write(DamageData damage) => seen.Add($"{damage.changeValue} of {damage.ownerEI}");

    private void Write(BattleNoteTypeEnum type, string text) => seen.Add(text);
}
