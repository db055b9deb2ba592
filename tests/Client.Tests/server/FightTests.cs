/*
 * A battle is started with one request and ended with another that names the winner, so no
 * fighting takes place in these tests. The replies show the ships, owners and weapons that the
 * server has chosen, and the rewards it pays. Where progress matters, the player disconnects and
 * enters again, or the test changes his data under the server's lock. The inherited rig supplies
 * the server and the client of account 7.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Battles that run in the client: who takes part, and what they pay.</summary>
public sealed class FightTests : FeatureRig
{
    [Fact]
    public void RepeatedMissionPaysLessAndGivesNoSecondShip()
    {
        List<int> rewards = [];
        for (var i = 0; i < 2; i++)
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
            // The first victory pays 700, the second a third of it in whole numbers: 700 / 3 =
            // 233.
            rewards.Add(SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        }

        // Mission 10003 is won twice. The fourth ship, which the bag has at index 3, must still be
        // there only in a consistent form, which CheckBag verifies after the new login.
        foreach (var battleId in (int[])[10002, 10003, 10003])
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Disconnect();
        Enter();
        Assert.Equal([700, 233], rewards);
        Assert.Equal((3, 166L), (loginReply.roleInfo!.level, loginReply.roleInfo.exp));
        Assert.Equal(2021, loginReply.bagInfo!.spaceship[3].defineId);
        CheckBag();
    }

    /// <summary>Enemies get stronger after each victory, but not after a defeat or an interruption.</summary>
    [Fact]
    public void WonMissionCanBeRepeatedAgainstStrongerEnemies()
    {
        var challenge = new C2SFightEnter { fightType = FightType.UltraChallenge, battleId = 10001 };
        server.RunUnderLock(() => GetData<RoleInfo>().level = 9);
        Assert.NotNull(GetRejection(ProtoIdDefine.FIGHT_ENTER, challenge)); // the mission isn't won yet
        server.RunUnderLock(() => GetData<S2CGalaxyUpdateMissions>().missionInfo[0].state = 1);
        List<(int Level, int Paid)> fights = [];
        List<int> damages = [];
        // Winner 2 is a defeat, so the second fight has level 13 again; only the victory in it
        // raises the third to 15.
        foreach (var winner in (int[])[2, 1, 1])
        {
            var level = SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge).eventLevel;
            // The connection is lost in the middle of the fight. The fight must be offered again
            // with the same level, now as a PVE battle, although the challenge was requested with
            // another type.
            Disconnect();
            Enter();
            var fight = GetCurrentFight()!;
            Assert.Equal((FightType.PVE, level), (fight.fightType, fight.eventLevel));
            // Ships with owner 0 are the enemies. The level they show is converted from the event
            // level and needn't be the same number.
            Assert.All(
                fight.ship.Where(static ship => ship.@base!.ownerId == 0),
                ship => Assert.Equal(FightTables.GetDisplayedLevel(ship.@base!.defineId, level), ship.level));
            damages.Add(fight.ship.Where(static ship => ship.@base!.ownerId == 0)
                .SelectMany(static ship => ship.device).SelectMany(static device => device.@base!.attrs)
                .Where(static stat => stat.id == (int)AttributeTypeEnum.Device_MaxDamage).Sum(static stat => stat.value));
            var awards = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = winner }).awardItem;
            fights.Add((level, awards.Sum(static item => item.num)));
        }

        Assert.Equal([(13, 0), (13, 836), (15, 950)], fights);
        // Compares the last fight at level 15 with the first at level 13; equal damage would fail.
        Assert.InRange(damages[^1], damages[0] + 1, int.MaxValue); // their weapons have that level, too
        Assert.NotNull(GetRejection(ProtoIdDefine.FIGHT_ENTER, challenge)); // the commander's level is too low

        // The strongest enemies can be fought again, for a third.
        server.RunUnderLock(
            () => (GetData<RoleInfo>().level, GetData<S2CGalaxyUpdateMissions>().missionInfo[0].view) = (100, 72));
        SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge);
        Assert.Equal(466, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
    }

    /// <summary>A reward that can't be saved isn't announced, and the battle result can be reported again.</summary>
    [Fact]
    public void VictoryIsRewardedOnceTheDiskHasSpace()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        var updateCount = 0;
        var victory = new C2SFightOver { winner = 1 };
        // Counts the messages that announce a new balance: none may be sent while saving fails,
        // and one after it succeeds.
        server.FrameObserved += frame => updateCount += frame.ProtoId == ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES ? 1 : 0;
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        StoreTests.WithFullDisk(store, () =>
            Assert.Equal("进度无法保存，请检查磁盘空间。", GetRejection(ProtoIdDefine.FIGHT_OVER, victory)));
        Assert.True(rig.Host.TakeError("account 7"));
        Assert.Equal(0, updateCount);
        // The full 700 and not 233 shows that the failed attempt wasn't remembered as a first
        // victory.
        Assert.Equal(700, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, victory).awardItem[0].num);
        Assert.Equal(1, updateCount);
    }

    /// <summary>Victories outside of missions pay like a repeated mission, and have daily tasks of their own.</summary>
    [Theory]
    [InlineData(FightType.Arena, 10010, 4)]
    [InlineData(FightType.Multiverse, 10011, 5)]
    public void VictoriesOutsideOfMissionsPay(FightType type, int battleId, int taskId)
    {
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = type, battleId = battleId, fleetId = 1 });
        // The same amount that a second victory in mission 10001 gives.
        Assert.Equal(233, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        Assert.Equal(500, SendRequest<S2CTaskGetPrize>(
            ProtoIdDefine.TASK_GET_PRIZE, new C2STaskGetPrize { taskId = { taskId } }).award[0].num);
    }

    [Fact]
    public void ShipsOfAGeneratedAllyAreControlledByThePlayersClient()
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Multiverse, battleId = 10011 });
        // Distinct keeps the order of first appearance here, so the player's own ships must come
        // before those of the ally.
        var owners = fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.FriendPlayer)
            .Select(static ship => ship.@base!.ownerId).Distinct();
        Assert.Equal([fight.leaderId, .. fight.master!.offlineId], owners);
        Assert.Equal(2, owners.Count());
        Assert.True(fight.reenter); // otherwise the client places the ships itself, partly outside the deployment area
    }

    /// <summary>The visitor's remaining hit points decide. Clients don't list destroyed ships.</summary>
    [Theory]
    [InlineData(100, 1, 0)]
    [InlineData(30, 4, 900)]
    [InlineData(0, 5, 1200)]
    public void DamageToTheVisitorGivesStarsAndMoney(int remainingHp, int stars, int alloy)
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10016, eventId = 1 });
        var visitor = fight.ship.Find(static ship => ship.isBoos)!.@base!.entityId;
        var result = new C2SFightOver { winner = 1 };
        // With 30 of 100 points left the visitor is listed and gives 4 stars; with 0 it is missing
        // from the list, which must count as destroyed and give 5.
        if (remainingHp > 0)
        {
            result.shipEndData.Add(new ShipEndData { entityId = visitor, curHp = remainingHp, maxHp = 100 });
        }

        var reply = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, result);
        Assert.Equal((stars, alloy), (reply.star, reply.awardItem.Sum(static award => award.num)));
    }

    [Fact]
    public void CarrierDronesHaveTheirOwnWeapons()
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10013 });
        var carrier = fight.ship.First(static ship => ship.drone.Count > 0);
        Assert.Equal([1301, 1301, 1304, 1304], carrier.drone.Select(static drone => drone.device!.@base!.defineId));
        // Ownership is a chain: the drone belongs to the carrier's entity, and the weapon to the
        // drone's entity, not to the carrier.
        Assert.All(carrier.drone, drone => Assert.Equal(
            (carrier.@base!.entityId, drone.@base!.entityId), (drone.@base.ownerId, drone.device!.@base!.ownerId)));
    }
}
