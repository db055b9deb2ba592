/*
 * Checks how a ship keeps its hit points, energy, attributes and battle statistics. The
 * constructor creates the ship from a list of attributes and registers it as entity 1. The tests
 * then call the ship or the statistics directly, and no frames run, so each result has to be there
 * as soon as the call returns. The event and the managers are shared by all tests, so Dispose
 * unsubscribes and cleans up.
 */
using FleetClient.Testing;
using PB;
using static FleetClient.SPHpTypeEnum;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>Hit points, energy and statistics of a ship.</summary>
public sealed class ShipPointsTests : IDisposable
{
    private readonly BattleRig rig = new();
    private readonly List<SPHpTypeEnum> brokenParts = [];
    private readonly Spaceship ship;

    public ShipPointsTests()
    {
        var fight = CreateFight();
        rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer).@base!.attrs =
        [
            New(1101, 900), New(2101, 900), New(2102, 200), New(2103, 200), New(1129, 50), New(2119, 50),
            New(1110, 60), New(1111, 5000), New(1150, 2000),
        ];
        EntityManager.Instance.Init(null);
        // Subscribed before the ship exists, so OnPartBroken has to cope with events from its
        // construction.
        BattleEvents.PartBroken.Listen(OnPartBroken);
        ship = new Spaceship(1, Enter(fight).m_playerSPRDatas[0], FiringRange.CreateModel());
        EntityManager.Instance.Add(ship);
    }

    public void Dispose()
    {
        BattleEvents.PartBroken.Listen(OnPartBroken, isAdd: false);
        Fights.StatisticsManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void HitPointsOnlyDecreaseUnlessForced()
    {
        // 250 is more than the current 200, so it is ignored.
        ship.SetCurHp(StructureHpHead, 250, isForce: false);
        Assert.Equal(200, ship.GetCurHp(StructureHpHead));
        ship.SetCurHp(StructureHpHead, -5, isForce: false);
        // The part is already broken, so the second call doesn't raise the event again.
        ship.SetCurHp(StructureHpHead, -5, isForce: false);
        Assert.Equal([StructureHpHead], brokenParts);
        Assert.True(ship.IsSPPartDestroy(SpaceshipPartTypeEnum.Forward));
        ship.SetCurHp(StructureHpHead, 0, isForce: true);
        // Force can restore a broken part. The two forced calls together add one more event.
        ship.SetCurHp(StructureHpHead, 70, isForce: true);
        Assert.Equal((70, 2), (ship.GetCurHp(StructureHpHead), brokenParts.Count));

        ship.SetCurHp(StructureHp, 500, isForce: false);
        // The hull itself can't be raised even by force: it stays at 500 of 900.
        ship.SetCurHp(StructureHp, 600, isForce: true);
        Assert.Equal((500, 900, 500 / 900f), (
            ship.GetCurHp(StructureHp), ship.GetMaxHp(StructureHp), ship.GetHpPercent(StructureHp)));
    }

    [Fact]
    public void ServerAttributesReplaceAllOthers()
    {
        Assert.Equal((30, 2f, 900), (
            ship.GetCurEnergy(), ship.GetAirMineCD(), ship.GetAttribute(AttributeTypeEnum.SP_StructureMaxHp)));
        // Attributes missing from the new list are dropped, so the maximum of the hull falls from
        // 900 to 0. Where an id occurs twice, the last value counts, here 2.
        ship.RefreshAttribute([New(1110, 80), New(2110, 70), New(2112, 400), New(2106, 9), New(1113, 1), New(1113, 2)]);
        Assert.Equal((60, 80, 400, 9), (
            ship.GetCurEnergy(), ship.GetMaxEnergy(), ship.GetMaxHp(StructureHpTail), ship.GetCurHp(ArmorHpHead)));
        Assert.Equal((2, 0), (
            ship.GetAttribute(AttributeTypeEnum.SP_HitRate), ship.GetAttribute(AttributeTypeEnum.SP_StructureMaxHp)));
    }

    [Fact]
    public void ShipStatisticsStartWithTheFight()
    {
        var statistics = Fights.StatisticsManager.Instance;
        // Spent before the statistics begin, so it isn't counted.
        ship.CostEnergy(5);
        statistics.UpdateLifeTimeStatistics(1, isBegin: true);
        ship.CostEnergy(10);
        // Of the 30 points at the start only 30 - 5 - 10 = 15 are left, so this cost can't be met
        // and isn't counted either.
        ship.CostEnergy(100);
        statistics.UpdateDamageStatistics(new HitTargetResult
        {
            atkShipId = 1,
            isDead = true,
            damageMsgType = DamageMsgType.DMT_Critical,
            hitItem = { new SkillHitItem { id = 2106, damage = 1 }, new SkillHitItem { id = 2101, damage = 40 } },
        });
        var shipStatistics = statistics.GetStatisticsInfoBySPEI(1)!;
        Assert.Equal((10, 40, 40, 40, 1), (
            shipStatistics.m_energyCost, shipStatistics.m_cumulativeDamage, shipStatistics.m_maxDamage,
            shipStatistics.m_curCriticalDamage, shipStatistics.m_killNum));
        Assert.Equal(0, shipStatistics.GetAverageDamage());
    }

    /// <summary>
    /// Calls on a destroyed ship must not throw. They report zero, and even a cost of 0 can't be
    /// paid.
    /// </summary>
    [Fact]
    public void DestroyedShipHasNoHitPointsOrEnergy()
    {
        ship.Destroy();
        ship.SetCurHp(StructureHp, 1, isForce: false);
        Assert.Equal((0, 0, false), (ship.GetCurHp(StructureHp), ship.GetCurEnergy(), ship.IsEnoughEnergy(0)));
        Assert.Null(EntityManager.Instance.Get(1));
    }

    private static PB.Attribute New(int id, int value) => new() { id = id, value = value };

    private void OnPartBroken(int shipId, SPHpTypeEnum part)
    {
        // The field is still null while the constructor of the ship runs, so events raised by its
        // initial values are left out.
        if (ship is not null)
        {
            brokenParts.Add(part);
        }
    }
}
