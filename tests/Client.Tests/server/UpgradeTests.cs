/*
 * Tests how levels change the strength of ships and devices. One test buys upgrades with requests
 * and follows the values from the preview through the reply into a fight. The others compare the
 * tables directly: what NPC ships gain with a level, and which level is displayed for them.
 * Bonuses are in ten-thousandths, so 10,000 doubles a value.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Levels of ships and devices, also those of enemies.</summary>
public sealed class UpgradeTests : FeatureRig
{
    [Fact]
    public void UpgradesCostMoneyAndAreLimitedByThePlayersLevel()
    {
        var (upgradeShip, upgradeDevice) = (new C2SSpaceshipUpLevel { spaceshipId = 1 }, new C2SDeviceStrengthen { id = 1 });
        // Sets an exact amount, so that costs can be checked at the end: two ship upgrades and one
        // device upgrade take 400, which leaves 700.
        server.RunUnderLock(() => server.Players.All.Single().GetData<BagInfo>().currency[0].num = 1100);
        var nextAttributes = SendRequest<S2CSpaceshipNextLevelAttrs>(
            ProtoIdDefine.SPACESHIP_NEXT_LEVEL_ATTRS, new C2SSpaceshipNextLevelAttrs { spaceshipId = 1 }).nextAttrs;
        Assert.Equal(HullHitPoints * 108 / 100, nextAttributes.Single(static stat => stat.id == 1101).value);
        var upgradedShip = SendRequest<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip);
        // The second level gives 108 percent of the basic hit points and the third 115. The reply
        // to the first upgrade already previews the third.
        var thirdLevelHitPoints = HullHitPoints * 115 / 100;
        Assert.Equal(
            (2, thirdLevelHitPoints),
            (upgradedShip.spaceship!.level, upgradedShip.nextAttrs.Single(static stat => stat.id == 1101).value));
        // Brings the ship to level 3, the highest that a commander of level 1 may reach.
        SendRequest<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip);
        Assert.Equal("指挥官等级达到 2 级后才能继续提升。", GetRejection(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip));
        // Read before the upgrade, so that the fight below can prove that the preview was right.
        var damage = SendRequest<S2CDeviceNextStrengthenAttrs>(
            ProtoIdDefine.DEVICE_NEXT_STRENGTHEN_ATTRS, new C2SDeviceNextStrengthenAttrs { id = 1 }).nextAttrs
            .Single(static stat => stat.id == 1309).value;
        Assert.Equal(2, SendRequest<S2CDeviceStrengthen>(ProtoIdDefine.DEVICE_STRENGTHEN, upgradeDevice).device!.level);

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        Assert.Contains(fight.ship[0].@base!.attrs, stat => (stat.id, stat.value) == (1101, thirdLevelHitPoints));
        Assert.Contains(fight.ship[0].device[0].@base!.attrs, stat => (stat.id, stat.value) == (1309, damage));
        Disconnect();
        Enter();
        Assert.Equal([700, 240], loginReply.bagInfo!.currency.Select(static money => money.num));
    }

    /// <summary>Guards and arena opponents are balanced for this, whatever players gain with their first levels.</summary>
    [Fact]
    public void NpcShipsGainTheSameWithEachLevel() => Assert.All([1, 2, 6, 30, 60], static level => Assert.Equal(
        HullHitPoints * (97 + (3 * level)) / 100,
        FleetShips.GetStats(2001, level).Single(static stat => stat.id == (int)AttributeTypeEnum.SP_StructureMaxHp).value));

    /// <summary>Players compare the level of enemies with that of their own ships.</summary>
    [Fact]
    public void EnemiesHaveTheLevelAtWhichPlayersShipsAreAsStrong()
    {
        const int MaxDeviceLevel = 20;
        var (ship, gun) = (FightTables.FindShip(2021)!, FightTables.FindDevice(1001)!);
        // Ships go up to level 30 here but guns stop at 20, so from level 21 on only the ship adds
        // strength.
        double GetOwnStrength(int level) => GetStrength(
            [.. FightTables.FindLevel(ship, level)!.attrEffect, .. ShipBonuses.GetBonuses(gun, Math.Min(level, MaxDeviceLevel))]);
        for (var level = 1; level <= 30; level++)
        {
            var strength = GetStrength([.. ShipBonuses.GetNpcBonuses(ship, level), .. ShipBonuses.GetNpcBonuses(gun, level)]);
            // The displayed level must be the lowest at which a player's ship and gun match the
            // enemy. First throws if none of the 30 levels is enough.
            Assert.Equal(
                Enumerable.Range(1, 30).First(ownLevel => GetOwnStrength(ownLevel) >= strength),
                FightTables.GetDisplayedLevel(ship.spaceShipId, level));
        }

        // Multiplies the gains in hit points and damage and ignores other attributes. Bonuses of
        // 800 and 500 give 1.08 * 1.05 = 1.134.
        static double GetStrength(IEnumerable<int[]> bonuses) => bonuses
            .Where(static bonus => (AttributeTypeEnum)bonus[0] is AttributeTypeEnum.SP_StructureMaxHp
                or AttributeTypeEnum.SP_DamagePromoteRate or AttributeTypeEnum.Device_MaxDamage)
            .Aggregate(1.0, static (product, bonus) => product * (1 + (bonus[1] / 10_000.0)));
    }
}
