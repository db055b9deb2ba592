/*
 * Checks what the battle does with a judge's replies: hit points, energy, kill notes, split drones
 * and fighting time. Replies are usually handed straight to ProcessorManager, but the ramming test
 * goes through the local judge. Three Write overloads collect hits, damage and notes in one list,
 * so a test sees both their order and what was left out. The rig supplies ship 1, the player's,
 * and ship 2, the enemy.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>How the battle applies a judge's replies, local or from the server.</summary>
public sealed class JudgeReplyTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> events = [];

    public JudgeReplyTests()
    {
        BattleEvents.Hit.Listen(Write);
        BattleEvents.Damage.Listen(Write);
        BattleEvents.NoteAdded.Listen(Write);
    }

    private static ProcessorManager Processor => ProcessorManager.Instance;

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
        // The first result carries a hull value of 0, which must not be applied because it is only
        // a state text. The second has no items and the third names an unknown ship, and neither
        // raises an event.
        Processor.S2CFightHitTarget(new S2CFightHitTarget
        {
            result =
            {
                CreateHit(2, DamageMsgType.DMT_StateText, 0), new HitTargetResult { targetId = 2 },
                CreateHit(77, DamageMsgType.DMT_Normal, 0), CreateHit(2, DamageMsgType.DMT_Critical, 9000),
            },
        });
        Assert.Equal(["hit 2 DMT_StateText", "hit 2 DMT_Critical"], events);
        // The item's value is the hull that remains, so it replaces the old one. Its damage of 1
        // is not subtracted, which would give 9999.
        Assert.Equal(9000, rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp));
    }

    [Fact]
    public void KillIsReportedOnce()
    {
        var hit = CreateHit(2, DamageMsgType.DMT_Normal, 0);
        hit.isDead = true;
        Processor.S2CFightHitTarget(new S2CFightHitTarget { result = { hit } });
        Processor.HandleSPDead(rig.Own, 77);
        // The hit itself and one note about the enemy's side (敌方). The call with the unknown id 77
        // adds nothing.
        Assert.Equal(2, events.Count);
        Assert.Contains("<color=#FF7D00>敌方", events[1]);
        Processor.HandleSPDead(rig.Own, rig.Enemy.EntityId);
        // This note is about the player's own side (我方).
        Assert.Contains("我方", events[2]);
    }

    [Fact]
    public void RammedShipIsReportedAsDestroyedOnce()
    {
        rig.Enemy.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        // With 100 points of hull and a speed of 1000, the ramming is sure to destroy the ship.
        rig.Enemy.SetCurHp(SPHpTypeEnum.StructureHp, 100, isForce: true);
        var (from, to) = (new XYZPos { xyz = [0, 0, 0] }, new XYZPos { xyz = [10000, 0, 0] });
        JudgeRig.Judge.C2SFightShipCollide(new C2SFightShipCollide
        {
            request =
            {
                new ShipCollideRequest
                {
                    iShipId = 1, iShipPart = ShipPart.SP_Forward, iCollisionType = CollisionType.CT_ShipPart,
                    iPoint = from, iDirection = to, iSpeed = 1000, pShipId = 2, pShipPart = ShipPart.SP_Forward,
                    pCollisionType = CollisionType.CT_ShipPart, pPoint = to, pDirection = to,
                },
            },
        });
        Assert.False(rig.Enemy.IsExist());
        // The colour marks the kill note, and exactly one may appear.
        Assert.Single(events, static text => text.Contains("<color=#FF7D00>"));

        const int JammedBuffId = 5000105;
        JudgeRig.Judge.AddBuff(2, JammedBuffId, 1);
        // A buff that arrives after the destruction must not be attached to the ship.
        Assert.Empty(rig.Enemy.GetBuffIds()!);
    }

    [Fact]
    public void BuffsChangeHitPointsAndEnergy()
    {
        Processor.S2CBuffDamage(new S2CBuffDamage
        {
            buffDamage =
            {
                new BuffDamage { targetId = 2, attrId = 2101, attrValue = 9990 },
                new BuffDamage { targetId = 2, attrId = 2101, attrValue = 9980, damage = 10 },
                new BuffDamage { targetId = 2, attrId = 2110, attrValue = 5 },
                new BuffDamage { targetId = 2, attrId = 2106, attrValue = 100 }, new BuffDamage { targetId = 77 },
            },
        });
        // Only the entry with a damage above 0 raises an event. The one for the unknown ship 77 is
        // skipped.
        Assert.Equal(["10 of 2"], events);
        // attrValue is the new value and not a loss, so the later hull entry wins with 9980 and
        // energy becomes 5.
        Assert.Equal((9980, 5), (rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp), rig.Enemy.GetCurEnergy()));
    }

    [Fact]
    public void SplitDronesHaveALimitedLifetime()
    {
        DroneManager.Instance.Add(new FightDrone { @base = new FightObject { ownerId = 1, entityId = 70 } });
        var hit = CreateHit(70, DamageMsgType.DMT_Normal, 0);
        (hit.collisionType, hit.dividedDrone) = (CollisionType.CT_Drone, [new FightDrone()]);
        Processor.S2CFightHitTarget(new S2CFightHitTarget { result = { hit } });
        // The processor writes the mark and the lifetime into the message's own drone objects,
        // which is why the test can read them from the hit it sent.
        Assert.Equal((true, 7000), (hit.dividedDrone[0].isDivide, hit.dividedDrone[0].divideLifeTime));
    }

    [Fact]
    public void FightingTimeExcludesRetreat()
    {
        var statistics = Fights.StatisticsManager.Instance;
        // The test puts the battle into the fighting state before it measures any time.
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Fighting);
        statistics.UpdateLifeTimeStatistics(1, isBegin: true);
        rig.Run(1.9);
        // 1.9 s are reported as 2.
        Assert.Equal(2, statistics.GetStatisticsInfoBySPEI(1)!.GetLifeTime());

        // The ship starts to retreat, then continues to fight.
        statistics.UpdateLifeTimeStatistics(1, isBegin: false);
        rig.Run(2);
        // While the ship retreats the time stands still at 2, although 2 s more have passed.
        Assert.Equal(2, statistics.GetStatisticsInfoBySPEI(1)!.GetLifeTime());
        statistics.UpdateLifeTimeStatistics(1, isBegin: true);
        // After the new start the time is taken from the first start again: 1.9 + 2 = 3.9 s,
        // reported as 4.
        Assert.Equal(4, statistics.GetStatisticsInfoBySPEI(1)!.GetLifeTime());
    }

    /// <summary>
    /// The item sets the hull (2101) to the given value. Its damage is fixed at 1, so a test can
    /// tell whether the value or the damage was used.
    /// </summary>
    private static HitTargetResult CreateHit(int targetId, DamageMsgType type, int value) => new()
    {
        atkShipId = 1, targetId = targetId, collisionType = CollisionType.CT_ShipPart, damageMsgType = type,
        hitItem = { new SkillHitItem { id = 2101, value = value, damage = 1 } },
    };

    private void Write(HitTargetResult hit) => events.Add($"hit {hit.targetId} {hit.damageMsgType}");

    private void Write(DamageData damage) => events.Add($"{damage.changeValue} of {damage.ownerEI}");

    private void Write(BattleNoteTypeEnum type, string text) => events.Add(text);
}
