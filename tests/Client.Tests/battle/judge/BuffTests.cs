/*
 * Checks how the local judge applies, stacks, ends and reports buffs on ship 2, the enemy. The
 * constructor subscribes the two Write overloads, which turn the judge's messages into short texts
 * such as x2 or -3000, and the tests compare that list with the judge's attribute values. Buffs
 * come from a table row built in Trigger, from Judge.AddBuff with an id, or from hits and broken
 * parts. Time passes only when a test runs the rig, and Dispose unsubscribes before it takes the
 * rig down.
 */
using PB;
using static FleetClient.AttributeTypeEnum;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Buffs applied by the local judge.</summary>
public sealed class BuffTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> events = [];

    public BuffTests()
    {
        // The rig is built in a field initializer, before this body runs, so messages from its
        // set-up are not recorded.
        JudgeEvents.EntitiesUpdated.Listen(Write);
        JudgeEvents.DamagedByBuff.Listen(Write);
    }

    /// <summary>
    /// Reads the judge's copy of the enemy, which is a different object from rig.Enemy.
    /// </summary>
    private static int Speed => GetJudgeShip(2).GetCurAttribute(SP_Propulsion);

    public void Dispose()
    {
        JudgeEvents.EntitiesUpdated.Listen(Write, isAdd: false);
        JudgeEvents.DamagedByBuff.Listen(Write, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void ABuffChangesAnAttributeWhileItLasts()
    {
        ApplySpeedBuff(1000);
        rig.Run(0.6);
        for (var i = 0; i < 3; i++)
        {
            // The stack count goes to 2, then 3, and stays at 3, the row's maxNum. Applying the
            // buff again also restarts its 1000 ms, so it now ends at 1.6 s instead of 1.0 s.
            ApplySpeedBuff(1000);
        }

        rig.Run(0.6);
        // At 1.2 s the speed is 500 + 200, not 500 + 3 * 200, because stacks don't multiply the
        // value of an attribute buff.
        Assert.Equal(700, Speed);
        rig.Run(0.6);
        Assert.Equal(500, Speed);
        // The empty text at the end is the update sent when the buff expired and the ship had none
        // left.
        Assert.Equal(["x1", "x2", "x3", "x3", ""], events);

        // The buff can be applied again after it has expired, but before the judge's next update.
        ApplySpeedBuff(1000);
        // Moves the clock by 1 s without FiringRange.Update, so the speed has to drop by the
        // buff's end time alone. The next application must then start at x1, not continue at x2.
        rig.Host.RunFrames(1, 1);
        BattleTimeManager.Instance.Update();
        Assert.Equal(500, Speed);
        ApplySpeedBuff(1000);
        Assert.Equal((700, "x1"), (Speed, events[^1]));
    }

    /// <summary>A broken stern stays broken after a thruster's buff ends. A broken shield has no effect on it.</summary>
    [Fact]
    public void BuffsOfOneAttributeAddUpAndEndSeparately()
    {
        const int BrokenStern = 5000031, ShieldDown = 5000011;
        Judge.AddBuff(2, BrokenStern, 2);
        Assert.Equal(300, Speed);
        ApplySpeedBuff(1000);
        Assert.Equal(500, Speed);
        Judge.AddBuff(2, ShieldDown, 2);
        // 500 - 200 + 200 - 500 = 0. When the +200 ends, the sum becomes -200, so the value is not
        // cut off at zero. After 3.2 s only the stern's -200 is left, which gives 300.
        Assert.Equal(0, Speed);
        rig.Run(1.2);
        Assert.Equal(-200, Speed);
        rig.Run(2);
        Assert.Equal(300, Speed);
        Judge.Reset();
        rig.Enemy.Reset();
        Assert.Equal((500, 500), (Speed, rig.Enemy.GetAttribute(SP_Propulsion)));
    }

    [Fact]
    public void BurningDamageStacksUntilTheShipIsDestroyed()
    {
        TriggerBurn();
        TriggerBurn();
        rig.Run(3);
        // Two stacks of 3000 take 6000 at the first tick. The second tick reports only the 4000
        // points that were left of 10000, and no tick follows in the third second.
        Assert.Equal(["x1", "x2", "-6000", "-4000 dead"], events);
        Assert.Equal(0, rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp));

        // Buffs have no effect on a destroyed ship.
        TriggerBurn();
        Judge.AddBuff(2, 5000011, 2);
        Assert.Equal(SpaceshipStateIdEnum.Dead, GetJudgeShip(2).SpaceshipStateId);
    }

    /// <param name="isDrone">True if a drone sets the target on fire, and is lost before that burns out.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ShipThatBurnsOutCountsForItsAttacker(bool isDrone)
    {
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(1, isBegin: true);
        if (isDrone)
        {
            var drone = new Drone(rig.Own, new DroneRData(new FightDrone { @base = new FightObject { entityId = 40 } }));
            EntityManager.Instance.Add(drone);
            // The drone is gone before the first burn tick, so the kill has to reach its owner,
            // ship 1, when the drone can no longer be looked up.
            ShipLossHandler.ApplyBreakBuffs(2, (int)SP_StructureHpTail, value: 0, damage: 1, drone.EntityId);
            EntityManager.Instance.Remove(drone);
        }
        else
        {
            AddWeapon(rig.Own, 1002, New(Device_MinDamage, 60), New(Device_MaxDamage, 60));
            Hit(hitPart: ShipPart.SP_Back);
        }

        // With one point of hull left, the next burn tick destroys the ship and reports a damage
        // of 1.
        GetJudgeShip(2).SetCurAttribute(SP_StructureHp, 1);
        rig.Run(1.5);
        Assert.Equal("-1 dead", events[^1]);
        Assert.Equal(1, Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(1)?.m_killNum);
    }

    [Fact]
    public void HitOfAnUnknownShotDoesNotBlockOtherHits()
    {
        AddWeapon(rig.Own, 1104);
        // Shot 77 doesn't exist. Its request comes first, so that giving up there would also lose
        // the valid hit, whose buff gives x1.
        Judge.C2SFightHitTarget(new C2SFightHitTarget
        {
            request =
            {
                new HitTargetRequest { atkShipId = 1, skillId = 77, collisionType = CollisionType.CT_Bullet },
                new HitTargetRequest
                {
                    atkShipId = 1, targetId = 2, skillId = ShotId, collisionType = CollisionType.CT_ShipPart,
                },
            },
        });
        Assert.Equal(["x1"], events);
    }

    [Fact]
    public void RetreatedShipTakesNoBuffDamage()
    {
        TriggerBurn();
        rig.Run(1);
        // One tick falls into the first second. The burn lasts 10 s, so the 5 s after the retreat
        // would add more ticks if the judge ignored the ship's state.
        rig.Enemy.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, isRunLastStateExit: true);
        rig.Run(5);
        Assert.Equal(["x1", "-3000"], events);
    }

    [Fact]
    public void BuffUpdateRestoresNoLostPoints()
    {
        rig.Enemy.CostEnergy(40);
        rig.Enemy.SetCurHp(SPHpTypeEnum.Shield, 0, isForce: false);
        // The shield is emptied in the judge's copy as well as in the ship. The update caused by
        // the buff must then keep 60 of 100 energy and a shield of 0, not bring back the starting
        // values.
        ShipLossHandler.StoreAttribute(2, (int)SP_ShieldHp, 0);
        Judge.AddBuff(2, 5000021, 2);
        Assert.Equal((60, 0), (rig.Enemy.GetCurEnergy(), rig.Enemy.GetCurHp(SPHpTypeEnum.Shield)));
    }

    [Fact]
    public void JudgeResetRestoresAttributes()
    {
        ApplySpeedBuff(0);
        GetJudgeShip(2).SetCurAttribute(SP_StructureHp, 1);
        Judge.Reset();
        Assert.Equal((500, 10000), (Speed, GetJudgeShip(2).GetCurAttribute(SP_StructureHp)));
        rig.Run(0.2);
        // The reset sends no update and leaves no buff that could expire later. The x1 after the
        // next application shows that the stack count was cleared too.
        Assert.Equal(["x1"], events);
        ApplySpeedBuff(0);
        Assert.Equal((700, "x1"), (Speed, events[^1]));
    }

    private static void ApplySpeedBuff(int duration) =>
        Trigger(("buffEffectAttribute", (int)SP_Propulsion), ("buffEffectValue", 200), ("time", duration), ("maxNum", 3));

    private static void TriggerBurn() => Trigger(
        ("buffEffectType", 1), ("buffEffectValue", 3000), ("time", 10000), ("interval", 1000), ("maxNum", 2));

    /// <summary>Applies a buff to the enemy, with a copy of its table row that has these values.</summary>
    private static void Trigger(params ReadOnlySpan<(string Column, int Value)> columns)
    {
        var row = LuaManager.Instance.GetNewTable()!;
        foreach (var field in typeof(BuffTData).GetFields().Where(static field => field.FieldType == typeof(int)))
        {
            // A field's name without its first two characters is the column's name. Setting the
            // int columns to 0 first gives a value to those that the caller doesn't pass.
            row.Set(field.Name[2..], 0);
        }

        // Both kinds of test buff share this id, so triggers repeated within a test stack as one
        // buff.
        row.Set("buffId", 5000104);
        foreach (var (column, value) in columns)
        {
            row.Set(column, value);
        }

        GetJudgeShip(2).TriggerBuff(row.As<BuffTData>()!, 1);
    }

    /// <summary>
    /// Only the first entity of the update is described. A ship without buffs gives an empty text.
    /// </summary>
    private void Write(S2CFightUpdateEntities reply) =>
        events.Add(string.Join(' ', reply.entityData[0].buffs.Select(static buff => $"x{buff.stackNum}")));

    private void Write(S2CBuffDamage reply) =>
        events.Add($"-{reply.buffDamage[0].damage}{(reply.buffDamage[0].isDead ? " dead" : "")}");
}
