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
        using var trial = new SeededBattle(SampleContent.Package);
        var first = trial.Fight(10013, 8);
        trial.Fight(10002, 7);
        Assert.Equal(first, trial.Fight(10013, 8));
    }

    [Fact]
    public void CaptainSkillsAreShownWhenTheyTakeEffect()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var told = new List<string>();
        void Tell(int ship, string skill) => told.Add(skill);
        BattleEvents.CaptainSkill.Listen(Tell);
        trial.Fight(10001, 7);
        BattleEvents.CaptainSkill.Listen(Tell, isAdd: false);

        Assert.Contains("精准齐射", told);
        Assert.InRange(told.Count, 1, 6); // not raised for every hit
    }

    /// <summary>
    /// Captains leave heavy weapons to the player, but nobody commands the ships of the computer and of a simulated ally.
    /// </summary>
    [Fact]
    public void OnlyShipsWithoutCommanderFireHeavyWeaponsAutomatically()
    {
        const int Arena = 10010, TwoFleets = 10011, HeavyTorpedo = 1102;
        const long Ally = 2;
        using var trial = new SeededBattle(SampleContent.Package);
        var users = new SortedSet<RoleTypeEnum>();
        JudgeEvents.OperationsHandled.Listen(Watch);
        trial.Fight(Arena, 7);
        Assert.Equal([RoleTypeEnum.Cpu], users);

        trial.Begin(TwoFleets, 7, level: 1);
        var fight = BattleRDataManager.Instance.GetS2CFightEnter()!;
        SeededBattle.Leave();
        fight.fightType = FightType.Multiverse;
        fight.player.Add(BattleRig.NewPlayer(Ally, CampId.FriendPlayer));
        fight.master!.offlineId.Add(Ally);
        fight.ship.Find(static ship => ship.device.Exists(static device => device.@base!.defineId == HeavyTorpedo))!
            .@base!.ownerId = Ally;
        trial.Begin(fight, 7);
        trial.RunToEnd();
        JudgeEvents.OperationsHandled.Listen(Watch, isAdd: false);
        Assert.Equal([RoleTypeEnum.Cpu, RoleTypeEnum.OtherPlayer], users);

        void Watch(S2CFightOperate answer) => users.UnionWith(answer.results
            .Select(static result => EntityManager.Instance.Get(result.mId)).OfType<BaseDevice>()
            .Where(static device => device.m_deviceRData.m_deviceId == HeavyTorpedo)
            .Select(static device => device.m_roleType));
    }

    /// <summary>The new ships would fly through the final camera shot.</summary>
    [Fact]
    public void ReinforcementsDoNotArriveAfterTheVictory()
    {
        const int BlackCrown = 10009;
        using var trial = new SeededBattle(SampleContent.Package);
        trial.Begin(BlackCrown, 7);
        trial.RunFrames(30);
        var enemies = SPManager.Instance.GetRivalrySPs(1)!;
        enemies.Take(2).ToList().ForEach(static ship => ship.BeDestroyed()); // the flagship and one escort
        trial.RunToEnd();
        Assert.Equal(3, enemies.Count);
    }

    [Fact]
    public void SatellitesFireOnlyAtVisibleShips()
    {
        const int Anvil = 2022, SentrySatellite = 1106, Scavenger = 2104, Cloaked = 5000110;
        using var trial = new SeededBattle(SampleContent.Package);
        trial.Begin(TestFights.BuildFiringRange(Anvil, SentrySatellite, Scavenger, roleId: 1), 7);
        trial.RunFrames(30);
        var (own, enemies) = (SPManager.Instance.GetSPs(1)![0], SPManager.Instance.GetRivalrySPs(1)!);
        own.SetIsAutoTriggerTacticalDevice(false);
        own.TriggerTacticalDevice(DeviceSubTypeEnum.SentrySatellite, hasTargetPos: true, enemies[0].Position);
        Assert.True(CountShots() > 0);
        enemies.ForEach(static ship => LocalServerManager.Instance.AddBuff(ship.EntityId, Cloaked, -1));
        Assert.Equal(0, CountShots());

        int CountShots()
        {
            var count = 0;
            JudgeEvents.OperationsHandled.Listen(Count);
            trial.RunFrames(150);
            JudgeEvents.OperationsHandled.Listen(Count, isAdd: false);
            return count;

            void Count(S2CFightOperate answer) => count += answer.results.Count(
                static result => EntityManager.Instance.Get(result.tId) is Spaceship);
        }
    }

    [Fact]
    public void MineLaidOnAShipIsRemovedByItsExplosion()
    {
        const int MineField = 1105;
        using var trial = new SeededBattle(SampleContent.Package);
        var (mines, hits) = (FightTables.Device(MineField)!, 0);
        trial.Begin(FightBuilder.BuildDeviceTest(mines, roleId: 1), 7);
        trial.RunFrames(30);
        void Count(S2CFightHitTarget answer) => hits++;
        JudgeEvents.TargetHit.Listen(Count);
        DeviceTest.Trigger(mines, SPManager.Instance.GetSPs(1)![0], SPManager.Instance.GetRivalrySPs(1)![0]);
        trial.RunFrames(30);
        JudgeEvents.TargetHit.Listen(Count, isAdd: false);
        Assert.True(hits > 0);
        Assert.DoesNotContain(
            Orv.Game.BattleScene!.GetComponent<Orv.UnitComponent>()!.AllUnits,
            static unit => unit.EntityType == EntityType.Orv_Bullet);
    }

    /// <summary>The content build uses this check to report devices whose effects differ from their description.</summary>
    [Fact]
    public void DeviceEffectsAreCheckedAgainstTheirDescription()
    {
        const int BattleNetwork = 1204;
        using var trial = new SeededBattle(SampleContent.Package);
        var deeds = new DeviceTest(trial).Use(BattleNetwork);

        Assert.True(deeds.IsDescribedBy("Allies get 15% more accuracy and critical hits for 15 seconds."));
        Assert.All(
            [
                "Allies get 20% more accuracy and critical hits for 15 seconds.",
                "Allies get 15% more accuracy and critical hits for 12 seconds.",
                "Allies get 15% more accuracy.",
                "Gets 15% more accuracy and critical hits.",
                "Allies get 15% more accuracy and critical hits, and a burst of speed.",
            ],
            text => Assert.False(deeds.IsDescribedBy(text)));
    }

    [Fact]
    public void WeaponsAreBalanced()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var simulation = new WeaponSimulation(battle);
        var weapons = WeaponSimulation.Weapons.ToDictionary(static weapon => weapon.deviceId, simulation.MeasureDamage);

        Assert.Equal(16, weapons.Count);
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
    public void FleetStrengthPredictsTheWinner(int mission, int level, int guard, bool isWon)
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var fleet = new FleetSimulation(mission, level);
        Assert.Equal(isWon, fleet.Strength > FleetSimulation.GetGuardPower(guard));
        Assert.Equal(isWon, fleet.Fight(battle, guard, seed: 1));
    }

    [Fact]
    public void PlayersWithEqualFleetsHaveEqualChances()
    {
        using var battle = new SeededBattle(SampleContent.Package);
        var (fleet, rival) = (new FleetSimulation(10004, 5), new FleetSimulation(10004, 5, accountId: 2));
        Assert.InRange(Enumerable.Range(1, 12).Count(seed => fleet.Beats(rival, battle, seed)), 2, 10);
    }
}
