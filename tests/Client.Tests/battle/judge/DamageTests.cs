/*
 * Tests the damage formulas directly and then through the judge, with reported hits, ramming and
 * asteroid collisions. The rig supplies two ships with known attributes, so expected values can be
 * worked out by hand. Write turns each hit result into a text of target, damage type and items in
 * the form id:remaining-lost, and the tests compare these texts. Collisions are not announced
 * through TargetHit, so their tests read the ships' hit points or listen to ElementCollided.
 */
using PB;
using static FleetClient.AttributeTypeEnum;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Damage that the local judge calculates for hits and collisions, and its effect on the ships.</summary>
public sealed class DamageTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> hits = [];

    public DamageTests() => JudgeEvents.TargetHit.Listen(Write);

    public void Dispose()
    {
        JudgeEvents.TargetHit.Listen(Write, isAdd: false);
        rig.Dispose();
    }

    [Theory]
    [InlineData(9000 + 1000, 500, 3000, 0.95f)]
    [InlineData(100, 9000, 3000, 0.7f)]
    [InlineData(100, 9000, 0, 1f)]
    public void HitChanceHasAMinimum(int hitRate, int missRate, int maxMissRate, float expectedChance) =>
        Assert.Equal(expectedChance, DamageRules.GetHitChance(hitRate, missRate, maxMissRate));

    [Fact]
    public void DamageFormulasMatchTheServer()
    {
        Assert.Equal(51, DamageRules.CalculateDamagePerShot(101, 2));
        Assert.Equal(59, DamageRules.CalculateNormalDamage(51, 1500, 0));
        // A critical hit multiplies by at least 1.2. A rate of 5000 would be a factor of 0.5, so
        // the minimum applies and 100 becomes 120.
        Assert.Equal(120, DamageRules.CalculateCriticalDamage(100, 5000));
        Assert.Equal((59, 32, 32), (
            DamageRules.CalculateArmorDamage(59, 10000, 10000), DamageRules.CalculateStructureDamage(59, 100, 10000),
            DamageRules.CalculateHullDamage(32, 10000)));
        // The last argument caps the chance: with a cap of 0 there are no critical hits, and with
        // 3000 the chance stops at 0.3.
        Assert.Equal((0f, 0.3f), (DamageRules.GetCritChance(8000, 0, 0), DamageRules.GetCritChance(8000, 1000, 3000)));
        // The value falls from 90 at distance 10 to 10 at distance 100. Halfway, at 55, it is 90 -
        // 80 / 2 = 50.
        Assert.Equal([90, 50, 10], new[] { 10f, 55f, 100f }.Select(static distance =>
            DamageRules.InterpolateDescending(distance, 10, 100, 10, 90)));
        // A range from 0 to 0 has no slope, so the result is the middle of 10 and 89, 49.5 rounded
        // to 50. An input of 5 lies below the range from 10 to 100 and gives the minimum.
        Assert.Equal((50, 10, 91), (
            DamageRules.InterpolateAscending(5, 0, 0, 10, 89), DamageRules.InterpolateAscending(5, 10, 100, 10, 91),
            DamageRules.InterpolateAscending(100, 10, 100, 10, 91)));
    }

    /// <summary>Attributes of both ships decide on hit or miss, damage and critical hits.</summary>
    [Theory]
    [InlineData("DMT_Normal", 300)]
    [InlineData("DMT_StateText", 1, 2, SP_MissRate, 2, SP_MaxMissRate)]
    [InlineData("DMT_Critical", 360, 1, SP_Crit, 1, SP_MaxCritRate)]
    [InlineData("DMT_Critical", 600, 1, SP_Crit, 1, SP_MaxCritRate, 1, SP_CritDamage)]
    [InlineData("DMT_Normal", 900, 1, SP_DamagePromoteRate)]
    [InlineData("DMT_Normal", 900, 2, SP_BeHurtRate)]
    public void AttributesOfBothShipsAffectDamage(string damageType, int expectedDamage, params object[] raisedAttributes)
    {
        for (var i = 0; i < raisedAttributes.Length; i += 2)
        {
            // The arguments are pairs of ship and attribute. 20000 means 200%, which makes a miss
            // or critical hit certain, but only if the matching maximum is raised as well, because
            // an unset maximum is 0. A damage bonus of 200% gives 300 * (1 + 2) = 900.
            GetJudgeShip((int)raisedAttributes[i]).SetCurAttribute((AttributeTypeEnum)raisedAttributes[i + 1], 20000);
        }

        AddWeapon(rig.Own, 1002, New(Device_MinDamage, 300), New(Device_MaxDamage, 300));
        // The left side has neither armour nor part points in the rig, so the whole damage reaches
        // the hull.
        Hit(hitPart: ShipPart.SP_Left);
        Assert.StartsWith($"2 {damageType} ", hits.Single(), StringComparison.Ordinal);
        // The text ends with the damage of the last item. A miss also has such an item, with a
        // damage of 1.
        Assert.EndsWith($"-{expectedDamage}", hits[0], StringComparison.Ordinal);
    }

    [Fact]
    public void HitDamagesArmourPartAndHull()
    {
        var brokenCount = 0;
        void OnPartBroken(int shipId, SPHpTypeEnum part) => brokenCount++;
        BattleEvents.PartBroken.Listen(OnPartBroken);
        AddWeapon(rig.Own, 1002, New(Device_MinDamage, 300), New(Device_MaxDamage, 300));
        Fights.StatisticsManager.Instance.UpdateLifeTimeStatistics(1, isBegin: true);
        Hit();
        // Armour and bow lose no more than the 100 and 50 points they have. The hull takes the
        // full 258 that got past the armour, not just the 50 that the bow could lose.
        Assert.Equal(["2 DMT_Normal 2106:0-100 2102:0-50 2101:9742-258"], hits);
        Assert.Equal((9742, 0), (rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp), GetJudgeShip(2).GetCurAttribute(SP_ArmorHpHead)));
        // The broken bow lowers the hit rate, which the rig leaves at 0, by 1500.
        Assert.Equal(-1500, GetJudgeShip(2).GetCurAttribute(SP_HitRate));

        // Other buffs don't raise the event again.
        Judge.AddBuff(2, BattleDefine.BuffId_SPPart_LeftBreak_01, 2);
        BattleEvents.PartBroken.Listen(OnPartBroken, isAdd: false);
        Assert.Equal(1, brokenCount);

        // A hit without a ship part damages only the hull. Misses don't count as damage.
        Hit(hitPart: ShipPart.SP_None);
        rig.Host.ExpectError("spaceshipPartType(SP_None)");
        Assert.Equal("2 DMT_Normal 2101:9442-300", hits[^1]);
        // 258 from the first hit and 300 from the second. The armour's and the bow's losses are
        // not counted.
        Assert.Equal(558, Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(1)!.m_cumulativeDamage);
    }

    [Fact]
    public void UnknownAndForeignShotsCauseNoDamage()
    {
        Hit();
        // The shot now exists but belongs to ship 2, while the request names ship 1 as the
        // attacker.
        AddWeapon(rig.Enemy, 1002, New(Device_MaxDamage, 300));
        Hit();
        Assert.Empty(hits);
    }

    /// <summary>Hits and collisions may be reported late. They would turn the retreat into a loss.</summary>
    [Fact]
    public void RetreatedShipTakesNoDamage()
    {
        AddAsteroid();
        // 90000 would destroy the ship nine times over, so a hit that gets through can't go
        // unnoticed.
        AddWeapon(rig.Own, 1002, New(Device_MinDamage, 90000), New(Device_MaxDamage, 90000));
        rig.Enemy.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
        Hit();
        ReportCollision();
        ReportAsteroidCollision();
        Assert.Empty(hits);
        // The hull is checked too, since hits records no collisions.
        Assert.Equal(10000, rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp));
    }

    [Theory]
    [InlineData(0, 80)]
    [InlineData(1, 16)]
    public void RammingDamageDependsOnSpeedAndSide(int allyCount, int expectedDamage)
    {
        var rammingShip = new CollisionRules.CollidingShip(new(0, 0), new(1, 0), 20, 100, 10000);
        var rammedShip = rammingShip with { Place = new(100, 0), Speed = 0 };
        // Ramming a ship of the same side does a fifth of the damage, 16 instead of 80.
        Assert.Equal(expectedDamage, CollisionRules.CalculateRamDamage(rammingShip, rammedShip, 1010, allyCount == 1));
        // Two ships with the same place, direction and speed don't approach each other, so there
        // is no damage. A collision factor of 0 also rules it out.
        Assert.Equal(0, CollisionRules.CalculateRamDamage(rammingShip, rammingShip, 1010, false));
        Assert.Equal(0, CollisionRules.CalculateRamDamage(rammingShip, rammedShip with { CollisionFactor = 0 }, 1010, false));
    }

    [Fact]
    public void RammingDamagesPartAndHull()
    {
        ReportCollision();
        // Armour falls from 100 to 60. The bow loses 36 of its 50 points, and the hull loses the
        // same 36.
        Assert.Equal((60, 14, 9964), (
            rig.Enemy.GetCurHp(SPHpTypeEnum.ArmorHpHead), rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHpHead),
            rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp)));
    }

    [Fact]
    public void EachAsteroidCollisionDamagesPartAndHullOnce()
    {
        List<AttributeTypeEnum> losses = [];
        void OnCollided(S2CFightElementCollide reply) =>
            losses.AddRange(reply.result[0].pDamage.Select(static loss => (AttributeTypeEnum)loss.id));
        JudgeEvents.ElementCollided.Listen(OnCollided);
        AddAsteroid();
        ReportAsteroidCollision();
        Assert.Equal([SP_ArmorHpHead, SP_StructureHpHead, SP_StructureHp], losses);
        losses.Clear();
        ReportAsteroidCollision();
        JudgeEvents.ElementCollided.Listen(OnCollided, isAdd: false);
        // The second collision reports the same three losses once more, so a repeated report
        // counts as a collision of its own.
        Assert.Equal([SP_ArmorHpHead, SP_StructureHpHead, SP_StructureHp], losses);
        Assert.InRange(rig.Enemy.GetCurHp(SPHpTypeEnum.StructureHp), 1, 9999);
    }

    /// <summary>Also covers a device whose minimum damage is above its maximum.</summary>
    [Fact]
    public void SplintersShareTheDamageOfTheirShot()
    {
        AddAsteroid();
        AddWeapon(rig.Own, 1002, New(Device_MinDamage, 302), New(Device_MaxDamage, 300));
        Hit(50, collisionType: CollisionType.CT_Element, splinterCount: 3);
        // The maximum wins over the higher minimum: 300 / 3 = 100 leaves 400 of 500 points. With
        // 302 a splinter would do 101 and leave 399.
        Assert.Equal(400, ((Element)EntityManager.Instance.Get(50)!).GetAttribute(ElementHp));
    }

    [Fact]
    public void AsteroidIsRemovedWithoutHitPoints()
    {
        AddAsteroid();
        AddWeapon(rig.Own, 1002, New(Device_MinDamage, 300), New(Device_MaxDamage, 300));
        Hit(50, collisionType: CollisionType.CT_Element);
        // The first hit leaves 500 - 300 = 200. If the asteroid were already gone, the 0 would
        // make the assertion fail instead of a cast.
        Assert.Equal(200, EntityManager.Instance.Get(50) is Element asteroid ? asteroid.GetAttribute(ElementHp) : 0);
        Hit(50, collisionType: CollisionType.CT_Element);
        Assert.Null(EntityManager.Instance.Get(50));
    }

    private static void ReportCollision()
    {
        var from = new XYZPos { xyz = [0, 0, 0] };
        var to = new XYZPos { xyz = [10000, 0, 0] };
        // The second request names ship 9, which doesn't exist, so each caller also checks that an
        // unknown ship doesn't stop the valid collision.
        Judge.C2SFightShipCollide(new C2SFightShipCollide
        {
            request =
            {
                new ShipCollideRequest
                {
                    iShipId = 1, iShipPart = ShipPart.SP_Forward, iCollisionType = CollisionType.CT_ShipPart,
                    iPoint = from, iDirection = to, iSpeed = 20, pShipId = 2, pShipPart = ShipPart.SP_Forward,
                    pCollisionType = CollisionType.CT_ShipPart, pPoint = to, pDirection = to,
                },
                new ShipCollideRequest { iShipId = 1, pShipId = 9 },
            },
        });
    }

    private static void ReportAsteroidCollision() => Judge.C2SFightElementCollide(new C2SFightElementCollide
    {
        request =
        {
            new ElementCollideRequest
            {
                iEntityId = 50, pEntityId = 2, pCollisionType = CollisionType.CT_ShipPart, pShipPart = ShipPart.SP_Forward,
            },
        },
    });

    private static void AddAsteroid() => ElementManager.Instance.Add(new Aerolite(new ElementRData(new FightElement
    {
        @base = new FightObject { entityId = 50, defineId = 6002, attrs = [New(ElementHp, 500)] },
    })));

    private void Write(S2CFightHitTarget reply)
    {
        // A reply can hold several hits, and each gets its own entry.
        foreach (var hit in reply.result)
        {
            hits.Add($"{hit.targetId} {hit.damageMsgType} "
                + string.Join(' ', hit.hitItem.Select(static item => $"{item.id}:{item.value}-{item.damage}")));
        }
    }
}
