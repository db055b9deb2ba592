/*
 * Tests the rules of a battle by running it without a lobby: repeatability, captain skills,
 * automatic fire, satellites, mines, device descriptions and balance. Each test creates a
 * SeededBattle, starts a fight from a battle id or a built fight, and advances it by frames or to
 * its end. It then looks at the ships or at what listeners collected from BattleEvents and
 * JudgeEvents. These events are static and outlive a battle, so listeners are added before the
 * frames they observe and removed afterwards.
 */
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

public sealed class SeededBattleTests
{
    /// <summary>Battles reuse pooled objects of earlier battles. One with drones uses most pools.</summary>
    [Fact]
    public void SeededBattleIsUnaffectedByEarlierBattles()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var firstResult = battle.RunBattle(10013, 8);
        // A different battle in between leaves used objects in the pools. Without it, the
        // repetition would only follow a battle of its own kind.
        battle.RunBattle(10002, 7);
        Assert.Equal(firstResult, battle.RunBattle(10013, 8));
    }

    [Fact]
    public void CaptainSkillsAreShownWhenTheyTakeEffect()
    {
        const int AimedVolley = 5000121, WolfPack = 5000123;
        using var battle = new SeededBattle(SampleContent.Package);
        var skills = new List<string>();
        // A set of pairs, because updates can name the same effect on the same ship repeatedly.
        // Its size per effect is therefore the number of ships that had it.
        var buffs = new HashSet<(int Buff, int Ship)>();
        void OnCaptainSkill(int shipId, string skill) => skills.Add(skill);
        void OnUpdated(S2CFightUpdateEntities reply) => buffs.UnionWith(
            reply.entityData.SelectMany(static ship => ship.buffs, static (ship, buff) => (buff.id, ship.entityId)));
        BattleEvents.CaptainSkill.Listen(OnCaptainSkill);
        JudgeEvents.EntitiesUpdated.Listen(OnUpdated);
        battle.RunBattle(10001, 7);
        BattleEvents.CaptainSkill.Listen(OnCaptainSkill, isAdd: false);
        JudgeEvents.EntitiesUpdated.Listen(OnUpdated, isAdd: false);

        Assert.Contains("精准齐射", skills);
        Assert.InRange(skills.Count, 1, 6); // not raised for every hit
        // Unlike the other effect, this one may reach just one ship.
        Assert.Single(buffs, static buff => buff.Buff == AimedVolley);
        Assert.Equal(3, buffs.Count(static buff => buff.Buff == WolfPack)); // helps the whole fleet
    }

    /// <summary>
    /// Captains leave heavy weapons to the player, but nobody commands the ships of the computer and of a simulated ally, or
    /// any ship in a fight on a map.
    /// </summary>
    [Fact]
    public void OnlyShipsWithoutCommanderFireHeavyWeaponsAutomatically()
    {
        const int ArenaBattle = 10010, TwoFleetBattle = 10011, HeavyTorpedo = 1102;
        const long AllyId = 2;
        using var battle = new SeededBattle(SampleContent.Package);
        var heavyWeaponUsers = new SortedSet<RoleTypeEnum>();
        JudgeEvents.OperationsHandled.Listen(OnOperated);
        battle.RunBattle(ArenaBattle, 7);
        Assert.Equal([RoleTypeEnum.Cpu], heavyWeaponUsers);

        // Started only to obtain its fight data, which is then changed into a fight with an ally
        // and started anew.
        battle.Begin(TwoFleetBattle, 7, levels: []);
        var fight = BattleRDataManager.Instance.GetS2CFightEnter()!;
        SeededBattle.EndBattle();
        fight.fightType = FightType.Multiverse;
        fight.player.Add(BattleRig.CreatePlayer(AllyId, CampId.FriendPlayer));
        // Adding the player isn't enough: the ally is also listed as offline and gets a ship
        // below, so that the fight contains a simulated fleet.
        fight.master!.offlineId.Add(AllyId);
        // Picks a ship that carries the heavy torpedo, as the ally could otherwise never appear
        // among its users.
        fight.ship.Find(static ship => ship.device.Exists(static device => device.@base!.defineId == HeavyTorpedo))!
            .@base!.ownerId = AllyId;
        battle.Begin(fight, 7);
        battle.RunToEnd();
        // The set still holds Cpu from the first battle, so this fight has to add OtherPlayer and
        // must not add the player's own role.
        Assert.Equal([RoleTypeEnum.Cpu, RoleTypeEnum.OtherPlayer], heavyWeaponUsers);

        SeededBattle.EndBattle();
        // Emptied so that the role found below can come only from the fight against the guard.
        heavyWeaponUsers.Clear();
        new FleetSimulation(10001, level: 1).FightGuard(battle, guardId: 11205, seed: 1);
        JudgeEvents.OperationsHandled.Listen(OnOperated, isAdd: false);
        Assert.Contains(RoleTypeEnum.MainViewRole, heavyWeaponUsers);

        // Turns each result into the device that acted. OfType drops ids without an entity as well
        // as entities that aren't devices, and the roles of the remaining heavy torpedoes are
        // collected.
        void OnOperated(S2CFightOperate reply) => heavyWeaponUsers.UnionWith(reply.results
            .Select(static result => EntityManager.Instance.Get(result.mId)).OfType<BaseDevice>()
            .Where(static device => device.m_deviceRData.m_deviceId == HeavyTorpedo)
            .Select(static device => device.m_roleType));
    }

    /// <summary>Otherwise the Swift jumps to the carriers of the Hive when they are attacked, and is destroyed at once.</summary>
    [Fact]
    public void CaptainsDoNotJumpToTheEnemyBeforeTheFleetArrives()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        battle.Begin(10013, 7, levels: []);
        // The order to attack is given after 180 frames, and the distance is checked 120 frames
        // later.
        battle.RunFrames(6 * 30);
        var (ships, carrier) = (SPManager.Instance.GetSPs(1)!, SPManager.Instance.GetRivalrySPs(1)![0]);
        // All ships are selected first, because the target is then set for the selection.
        SPSelectManager.Instance.SetSelectedSPs([.. ships.Select(static ship => ship.EntityId)]);
        SPSelectManager.Instance.SetSPTarget(carrier);
        battle.RunFrames(4 * 30);
        // Holds for the whole fleet: a single ship at 300 or nearer fails the test.
        Assert.All(ships, ship => Assert.True(Vector3.Distance(ship.Position, carrier.Position) > 300));
    }

    /// <summary>The new ships would fly through the final camera shot.</summary>
    [Fact]
    public void ReinforcementsDoNotArriveAfterTheVictory()
    {
        const int BlackCrownBattle = 10009;
        using var battle = new SeededBattle(SampleContent.Package);
        battle.Begin(BlackCrownBattle, 7);
        battle.RunFrames(30);
        var enemies = SPManager.Instance.GetRivalrySPs(1)!;
        // ToList copies the two ships first, so the loop doesn't depend on the enemy list staying
        // unchanged while ships are destroyed.
        enemies.Take(2).ToList().ForEach(static ship => ship.BeDestroyed()); // the flagship and one escort
        battle.RunToEnd();
        Assert.Equal(3, enemies.Count);
    }

    [Fact]
    public void SatellitesFireOnlyAtVisibleShips()
    {
        const int Anvil = 2022, SentrySatellite = 1106, Scavenger = 2104, CloakEffectId = 5000110;
        using var battle = new SeededBattle(SampleContent.Package);
        battle.Begin(TestFights.BuildFiringRange(Anvil, SentrySatellite, Scavenger, roleId: 1), 7);
        battle.RunFrames(30);
        var (playerShip, enemies) = (SPManager.Instance.GetSPs(1)![0], SPManager.Instance.GetRivalrySPs(1)!);
        // Turned off so that the satellite is launched by the order below and not by the ship
        // itself.
        playerShip.SetIsAutoTriggerTacticalDevice(false);
        playerShip.TriggerTacticalDevice(DeviceSubTypeEnum.SentrySatellite, hasTargetPos: true, enemies[0].Position);
        // Shows that the satellite does fire at visible ships, without which the zero below would
        // mean nothing.
        Assert.True(CountShots() > 0);
        // Every enemy is cloaked, since one visible ship would still be a valid target.
        enemies.ForEach(static ship => LocalServerManager.Instance.AddBuff(ship.EntityId, CloakEffectId, -1));
        Assert.Equal(0, CountShots());

        // Also advances the battle by 150 frames, so the two calls cover successive stretches of
        // it. The listener is removed each time, or the second call would leave two of them
        // counting.
        int CountShots()
        {
            var shotCount = 0;
            JudgeEvents.OperationsHandled.Listen(OnOperated);
            battle.RunFrames(150);
            JudgeEvents.OperationsHandled.Listen(OnOperated, isAdd: false);
            return shotCount;

            // Results count only if their target is a ship, which leaves out shots at other
            // entities.
            void OnOperated(S2CFightOperate reply) => shotCount += reply.results.Count(
                static result => EntityManager.Instance.Get(result.tId) is Spaceship);
        }
    }

    [Fact]
    public void MineLaidOnAShipIsRemovedByItsExplosion()
    {
        const int MineField = 1105;
        using var battle = new SeededBattle(SampleContent.Package);
        var (mineDevice, hitCount) = (FightTables.FindDevice(MineField)!, 0);
        battle.Begin(FightBuilder.BuildDeviceTest(mineDevice, roleId: 1), 7);
        battle.RunFrames(30);
        void OnTargetHit(S2CFightHitTarget reply) => hitCount++;
        // Added before the device is triggered, so that an immediate explosion is counted too.
        JudgeEvents.TargetHit.Listen(OnTargetHit);
        DeviceTest.Trigger(mineDevice, SPManager.Instance.GetSPs(1)![0], SPManager.Instance.GetRivalrySPs(1)![0]);
        battle.RunFrames(30);
        JudgeEvents.TargetHit.Listen(OnTargetHit, isAdd: false);
        // Without a hit, the absence of mines below could simply mean that none was laid.
        Assert.True(hitCount > 0);
        Assert.DoesNotContain(
            Orv.Game.BattleScene!.GetComponent<Orv.UnitComponent>()!.AllUnits,
            static unit => unit.EntityType == EntityType.Orv_Bullet);
    }

    /// <summary>The content build uses this check to report devices whose effects differ from their description.</summary>
    [Fact]
    public void DeviceEffectsAreCheckedAgainstTheirDescription()
    {
        const int BattleNetwork = 1204;
        using var battle = new SeededBattle(SampleContent.Package);
        // The claims come from running the device, and the texts below are held against them.
        var claims = new DeviceTest(battle).TestDevice(BattleNetwork);

        Assert.True(claims.IsDescribedBy("Allies get 15% more accuracy and critical hits for 15 seconds."));
        // Each text is wrong in its own way: 20 instead of 15 percent, 12 instead of 15 seconds,
        // no critical hits, no mention of allies, and an added burst of speed.
        Assert.All(
            [
                "Allies get 20% more accuracy and critical hits for 15 seconds.",
                "Allies get 15% more accuracy and critical hits for 12 seconds.",
                "Allies get 15% more accuracy.",
                "Gets 15% more accuracy and critical hits.",
                "Allies get 15% more accuracy and critical hits, and a burst of speed.",
            ],
            text => Assert.False(claims.IsDescribedBy(text)));
    }

    [Fact]
    public void WeaponsAreBalanced()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var simulation = new WeaponSimulation(battle);
        // Measures the weapons one after the other in the same battle object. ToDictionary throws
        // if two weapons share a device id.
        var weapons = WeaponSimulation.Weapons.ToDictionary(static weapon => weapon.deviceId, simulation.MeasureDamage);
        // The strongest may do at most twice the damage of the weakest: 100 and 200 pass, 100 and
        // 201 fail. The message lists all values, so a failure shows which weapon stands out.
        Assert.True(weapons.Values.Max() <= 2 * weapons.Values.Min(), string.Join(", ", weapons));
    }

    /// <summary>
    /// Players compare fleet strengths before they attack on a map. Equal fleets aren't tested, as either may win.
    /// </summary>
    [Theory]
    [InlineData(10001, 1, 11205, true)]
    [InlineData(10001, 1, 11211, false)]
    [InlineData(10004, 3, 11202, true)]
    [InlineData(10009, 16, 11204, true)]
    public void FleetStrengthPredictsTheWinner(int missionId, int level, int guardId, bool isWon)
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var fleet = new FleetSimulation(missionId, level);
        // Prediction and fight are checked separately against the expected outcome, so a wrong
        // forecast fails even if the fight ends as expected.
        Assert.Equal(isWon, fleet.Strength > FleetSimulation.GetGuardPower(guardId));
        Assert.Equal(isWon, fleet.FightGuard(battle, guardId, seed: 1));
    }

    [Fact]
    public void PlayersWithEqualFleetsHaveEqualChances()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        // Same mission and level give both sides the same fleet, and only the account differs.
        var (fleet, opponent) = (new FleetSimulation(10004, 5), new FleetSimulation(10004, 5, accountId: 2));
        // Fights twelve seeds and accepts 2 to 10 wins. One win or eleven would mean that one side
        // is favoured.
        Assert.InRange(Enumerable.Range(1, 12).Count(seed => fleet.Beats(opponent, battle, seed)), 2, 10);
    }
}
