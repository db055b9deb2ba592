/*
 * Checks the rules of a simulated dungeon map: flying, loading cargo, fighting, guards, buffs and
 * rejected orders. A typical test adds fleets at the gate through the rig, gives orders directly
 * to the map and advances the clock in steps of one second. It then compares the fleets' records
 * with the events that the rig has collected. A fight goes on until the test supplies a result,
 * and its outcome takes effect only after a further replay time, so the usual sequence is to
 * start, decide and wait. Map.Now is in milliseconds, while Map.Second, task times and buff
 * durations are in seconds.
 */
using System.Numerics;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Movement, cargo and fights of fleets on a map.</summary>
public class MapSimulationTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so fleets, events and clock
    /// aren't shared. The clock starts at second 1000.
    /// </summary>
    private readonly MapSimulationRig rig = new();

    private MapSimulation Map => rig.Map;

    [Fact]
    public void FleetLoadsOreAndBringsItHome()
    {
        var (fleet, planet) = (rig.AddFleet(), rig.FindElement(11101));
        var resourceCount = planet.resources.Count;
        // Measured before the order is given, while the fleet is still at the gate where the
        // flight begins.
        var distance = Vector2.Distance(fleet.PositionAt(Map.Now), planet.pos.ToVector());
        var moveTask = Map.MoveFleet(fleet, null, planet.entityId);
        // Flight time is the distance divided by the speed of 60, rounded up to whole seconds. A
        // distance of 610 would take 11 seconds, from 1000 to 1011.
        Assert.Equal((1000, 1000 + (int)Math.Ceiling(distance / 60)), (moveTask.beginTime, moveTask.endTime));
        Assert.Equal($"MOVE_BEGIN: {fleet.Id} MOVE", rig.Updates[^1]);
        rig.Wait(moveTask.endTime - 1000);
        Assert.Equal($"MOVE_END: {fleet.Id} ANCHOR", rig.Updates[^1]);

        // Two ships can carry four pieces, which take five seconds each.
        Map.LoadCargo(fleet);
        Assert.Equal(FleetStatus.UP_RES, fleet.Record.status);
        Assert.Equal(20, rig.WaitUntil(() => fleet.Record.volume == 4));
        // Loaded pieces leave the planet's list, and the fleet goes back to ANCHOR by itself when
        // its hold is full. A further load order is then rejected.
        Assert.Equal((resourceCount - 4, FleetStatus.ANCHOR), (planet.resources.Count, fleet.Record.status));
        Assert.Throws<RequestRejectedException>(() => Map.LoadCargo(fleet));

        // A fleet can't leave the map from a planet. The same call succeeds below, once the fleet
        // is anchored at the gate.
        Assert.Throws<RequestRejectedException>(() => Map.SendFleetHome(fleet));
        Map.MoveFleet(fleet, null, rig.Gate);
        rig.WaitUntil(() => fleet.Record.anchorEleEntityId == rig.Gate);
        Map.SendFleetHome(fleet);
        Assert.Equal(4, Assert.Single(rig.Home).Record.resources.Count);
        // After the return, the fleet's id is no longer valid, even for its owner.
        Assert.Throws<RequestRejectedException>(() => Map.GetOwnFleet(MapSimulationRig.PlayerId, fleet.Id));
    }

    /// <summary>The player may be away, and only cargo that has come home counts.</summary>
    [Fact]
    public void FleetFlyingHomeAutomaticallyDoesNotWaitAtEmptyPlanet()
    {
        // Four ships hold eight pieces, but the planet runs out after six. The hold never fills,
        // so the return must also be triggered by the empty planet.
        var (fleet, planet) = (rig.AddFleet(ships: [2001, 2001, 2001, 2001]), rig.FindElement(11101));
        (fleet.Record.autoUpRes, fleet.Record.autoBack) = (true, true);
        Map.MoveFleet(fleet, null, planet.entityId);
        rig.WaitUntil(() => rig.Home.Count == 1);
        Assert.Equal((6, 8), (fleet.Record.volume, fleet.Record.maxVolume));
    }

    /// <summary>The player may have sent it there on purpose, and can give the next order when the game is open again.</summary>
    [Fact]
    public void IdleFleetReturnsOnlyDuringLongAbsences()
    {
        var fleet = rig.AddFleet();
        fleet.Record.autoUpRes = true;
        Map.MoveFleet(fleet, null, rig.FindElement(11101).entityId);
        rig.WaitUntil(() => fleet.Record.volume == 4);
        // Set only after loading has ended, so the fleet is already idle at the planet with a full
        // hold. An absence of 30 seconds leaves it there, and a further 600 seconds bring it home.
        fleet.Record.autoBack = true;
        CatchUp(seconds: 30);
        Assert.Equal(FleetStatus.ANCHOR, fleet.Record.status);
        CatchUp(seconds: 600);
        Assert.Single(rig.Home);

        void CatchUp(int seconds)
        {
            // Converts seconds to the map's milliseconds, so 30 becomes Map.Now + 30,000. The
            // value is computed once, so that the argument and the callback agree.
            var targetTime = Map.Now + (seconds * 1000);
            Map.CatchUp(targetTime, 0, () => targetTime, returnsIdleFleets: true);
        }
    }

    [Fact]
    public void UnfinishedCargoStaysOnThePlanet()
    {
        // Both fleets are on team 1, so they can share the planet without fighting.
        var (fleet, opponent, planet) = (rig.AddFleet(), rig.AddFleet(MapSimulationRig.OtherPlayerId), rig.FindElement(11101));
        Map.MoveFleet(fleet, null, planet.entityId);
        Map.MoveFleet(opponent, null, planet.entityId);
        rig.WaitUntil(() => !fleet.IsFlying && !opponent.IsFlying);
        Assert.NotEqual(fleet.PositionAt(Map.Now), opponent.PositionAt(Map.Now));
        var resourceId = planet.resources[0].entityId;
        Map.LoadCargo(fleet, resourceId);
        // A piece that is being loaded is reserved, so nobody else can take it.
        Assert.Throws<RequestRejectedException>(() => Map.LoadCargo(opponent, resourceId));
        rig.Wait(3);
        // Leaving after three of the five seconds cancels the loading. The following wait is
        // longer than the two seconds that were left, so a loading that still ran on would show up
        // in the hold.
        Map.MoveFleet(fleet, new DungeonPos { x = 10 });
        rig.Wait(10);
        Assert.Empty(fleet.Record.resources);
        // The cancelled piece is free again, and the opponent needs the full five seconds for it.
        Map.LoadCargo(opponent, resourceId);
        rig.Wait(5);
        Assert.Equal([resourceId], opponent.Record.resources.Select(static resource => resource.entityId));
    }

    [Fact]
    public void GuardAppearsChasesAndReturns()
    {
        var fleet = rig.AddFleet();
        var guard = Map.State.Fleets.First(static candidate => candidate.Record.npcDefineId == 11201);
        // A Vector2 is a value, so this keeps the starting point for the final comparison while
        // the guard moves.
        var guardPosition = guard.Post.ToVector();
        Assert.True(guard.IsHidden);
        // Stops 100 units short of the guard's post, which is near enough to make it appear and
        // give chase.
        Map.MoveFleet(fleet, (guardPosition - new Vector2(100, 0)).ToPos());
        rig.WaitUntil(() => !guard.IsHidden);
        Assert.Contains($"FLEET_ADD: {guard.Id} IDLE", rig.Updates);
        rig.WaitUntil(() => guard.Record.status == FleetStatus.NPC_TRACE);

        // Player fleets are faster than guards.
        Map.MoveFleet(fleet, null, rig.Gate);
        rig.WaitUntil(() => guard.Record.status == FleetStatus.NPC_BACK);
        rig.WaitUntil(() => guard.Record.status == FleetStatus.IDLE);
        Assert.Equal(guardPosition, guard.PositionAt(Map.Now));
        Assert.Empty(rig.Fights);
    }

    [Fact]
    public void FightEndsAfterItsReplayTimeAndProtectsTheWinner()
    {
        var (fleet, guard) = rig.StartFight(11201);
        Assert.Equal((FleetStatus.FIGHT, guard.Id), (fleet.Record.status, fleet.Record.enemyEntityId));
        // The fleets fight 200 units apart. The last argument is a number of decimal places, not a
        // tolerance.
        Assert.Equal(200, Vector2.Distance(fleet.PositionAt(Map.Now), guard.PositionAt(Map.Now)), 2);
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, new DungeonPos()));

        // Time spent before the decision doesn't count towards the replay, whose 12 seconds start
        // with the result.
        rig.Wait(3);
        // Must be read before the result is applied, because the winner's ships lose hit points
        // too.
        var hpBefore = fleet.Points;
        rig.Decide(fleet);
        var fightInfo = fleet.Record.showInfo!;
        Assert.Equal((fleet.Id, Map.Second + 12), (fightInfo.winEntityId, fightInfo.endTime));
        Assert.Equal(
            hpBefore,
            fleet.Record.ships.Sum(
                ship => fightInfo.shipsBeforeFight.Find(shipBefore => shipBefore.entityId == ship.entityId)!.hp));
        rig.Decide(guard); // ignored: the fight is already decided
        // One second short of the replay's end, so the loser must not be reported yet. The next
        // second completes it.
        rig.Wait(11);
        Assert.Empty(rig.Lost);
        rig.Wait(1);
        Assert.Contains($"FIGHT_SHOW_END: {guard.Id} DESTROY, {fleet.Id} IDLE", rig.Updates);
        Assert.Equal((guard, fleet), Assert.Single(rig.Lost));
        // Each of the two ships lost one hit point, hence the 2. The winner's protection counts
        // from the end of the replay.
        Assert.Equal((hpBefore - 2, fightInfo.endTime), (fleet.Points, fleet.Record.fightEndTime));
    }

    [Fact]
    public void TiedFleetsFightAgainAfterTheirProtection()
    {
        var (fleet, guard) = rig.StartFight(11201);
        // An empty result destroys no ship, so both fleets survive and the fight is a tie.
        Map.ApplyFightResult(fleet.Id, guard.Id, new MapFightResult(new Dictionary<int, int>()));
        rig.Wait(12);
        Assert.Equal((true, true), (fleet.IsThere, guard.IsThere));
        Map.MoveFleet(fleet, guard.Post);
        // The protection lasts 10 seconds after the replay, so a second fight can't begin earlier,
        // although the fleet is sent straight to the guard.
        Assert.InRange(rig.WaitUntil(() => rig.Fights.Count == 2), 10, 20);
    }

    [Fact]
    public void AttackOrderWaitsForTheEndOfTheProtection()
    {
        var (fleet, guard) = rig.StartFight(11205);
        Map.ApplyFightResult(fleet.Id, guard.Id, new MapFightResult(new Dictionary<int, int>()));
        rig.Wait(12);
        Map.MoveFleet(fleet, null, enemyId: guard.Id);
        // WaitUntil evaluates the condition every second, so the helper's check of the arrival
        // time is repeated throughout the wait.
        Assert.InRange(rig.WaitUntil(() => IsFightingAgain(fleet)), 10, 12);
    }

    [Fact]
    public void SecondFleetAttacksWhenTheFirstOneHasFallen()
    {
        var (_, guard) = rig.StartFight(11205);
        var secondFleet = rig.AddFleet();
        // An attack order is accepted while the target is still fighting someone else. No second
        // fight is recorded yet, so Decide below still applies to the first one.
        Map.MoveFleet(secondFleet, null, enemyId: guard.Id);
        rig.Wait(5);
        rig.Decide(guard);
        rig.WaitUntil(() => IsFightingAgain(secondFleet));
        Assert.True(secondFleet.IsFighting);
    }

    [Fact]
    public void FleeingFleetIsAttackedAtTheEndOfItsProtection()
    {
        var (fleet, opponent) = (rig.AddFleet(), rig.AddFleet(MapSimulationRig.OtherPlayerId, teamId: 2));
        Map.State.AreTeamsEnemies = true;
        // Without guards, the only possible fight is the one between the two players.
        Map.State.Fleets.RemoveAll(static candidate => candidate.IsGuard);
        Map.MoveFleet(fleet, new DungeonPos { x = -450 });
        Map.MoveFleet(opponent, new DungeonPos { x = -420 });
        rig.WaitUntil(() => !fleet.IsFlying && !opponent.IsFlying);
        // Starts the opponent's protection as if a fight had just ended.
        opponent.Record.fightEndTime = Map.Second;
        Map.MoveFleet(fleet, null, enemyId: opponent.Id);
        rig.Wait(3);
        Map.MoveFleet(opponent, new DungeonPos { x = 800 });
        // Three seconds have already passed, and 3 + 7 gives the 10 seconds of protection. The
        // attacker must have kept up with the fleeing fleet to strike at that moment.
        Assert.Equal(7, rig.WaitUntil(() => fleet.IsFighting));
    }

    /// <summary>
    /// Whether a second fight has begun. Until then, the fleet's arrival must be in the future, because players see the time.
    /// </summary>
    private bool IsFightingAgain(MapFleet fleet)
    {
        // Counts the fight from StartFight as the first, so callers need exactly one earlier
        // fight. Once the second has begun, the move task is no longer read.
        var hasStarted = rig.Fights.Count == 2;
        Assert.True(hasStarted || fleet.Record.moveTask!.endTime > Map.Second);
        return hasStarted;
    }

    [Fact]
    public void BossAppearsWhenItsGuardIsDestroyed()
    {
        var (fleet, _) = rig.StartFight(11205);
        // The boss is on the map from the start but hidden. It appears when the replay ends after
        // 12 seconds, not when the fight is decided.
        var boss = Map.State.Fleets.Single(static candidate => candidate.Record.npcDefineId == 11206);
        rig.Decide(fleet);
        rig.Wait(11);
        Assert.True(boss.IsHidden);
        rig.Wait(1);
        Assert.False(boss.IsHidden);
    }

    [Fact]
    public void GuardsIgnoreCloakedFleetsAndJumpsAreInstant()
    {
        var fleet = rig.AddFleet();
        Map.AddBuff(fleet, FunctionBuffId.FLEET_INVISIBLE, 0, 60);
        Map.AddBuff(fleet, FunctionBuffId.FLEET_MOVE_SPEED, 5000, 60);
        var guard = Map.State.Fleets.First(static candidate => candidate.Record.npcDefineId == 11201);
        var task = Map.MoveFleet(fleet, guard.Post);
        // The buff value is in ten-thousandths: 5000 adds half to the base speed of 60, which
        // gives 90.
        Assert.Equal(90, fleet.Record.moveSpeed);
        rig.Wait(task.endTime - Map.Second + 5);
        Assert.Empty(rig.Fights);

        var jumpTarget = guard.Post.ToVector() - new Vector2(250, 0);
        Map.JumpFleet(fleet, jumpTarget.ToPos());
        // No tick has passed since the jump, so the new position must apply at once.
        Assert.Equal(jumpTarget, fleet.PositionAt(Map.Now));
        rig.Wait(1);
        // One second after the first jump, the cooldown still blocks another. With a payment
        // callback the jump is allowed, and the callback runs once.
        Assert.Throws<RequestRejectedException>(() => Map.JumpFleet(fleet, guard.Post));
        var paymentCount = 0;
        Map.JumpFleet(fleet, guard.Post, () => paymentCount++);
        Assert.Equal((1, guard.Post.ToVector()), (paymentCount, fleet.PositionAt(Map.Now)));
    }

    /// <summary>The game was closed for 1000 seconds, and the map waits for a fight that began in that time.</summary>
    [Fact]
    public void CooldownsAndBuffsDoNotEndWhileTheMapCatchesUp()
    {
        var (fightingFleet, _) = rig.StartFight(11201);
        var (fleet, targetTime) = (rig.AddFleet(), Map.Now + 1_000_000);
        // The undecided fight stops the map before the target time, so the call returns false and
        // must be repeated after the decision.
        Assert.False(CatchUp());
        // Buff and jump happen in the middle of catching up. The buff lasts only 10 seconds, but
        // it must still work at the target time, as must the jump's cooldown.
        Map.AddBuff(fleet, FunctionBuffId.FLEET_MOVE_SPEED, 5000, 10);
        Map.JumpFleet(fleet, fleet.Record.pos);
        rig.Decide(fightingFleet);
        Assert.True(CatchUp());
        Assert.Equal((targetTime, 90), (Map.Now, fleet.Record.moveSpeed));
        Assert.Throws<RequestRejectedException>(() => Map.JumpFleet(fleet, fleet.Record.pos));

        bool CatchUp() => Map.CatchUp(targetTime, 0, () => targetTime);
    }

    [Fact]
    public void AttackOrderEndsACloak()
    {
        var fleet = rig.AddFleet();
        Map.AddBuff(fleet, FunctionBuffId.FLEET_INVISIBLE, 0, 600);
        Map.MoveFleet(fleet, null, enemyId: Map.Fleets.First(static candidate => candidate.IsGuard).Id);
        // The buff update is sent just before the one for the move, so the fleet is still shown as
        // ANCHOR.
        Assert.Equal($"FLEET_BUFF_CHANGED: {fleet.Id} ANCHOR", rig.Updates[^2]);
        Assert.Equal(0, fleet.Record.buffs.Single().expires); // must be sent, because the client keeps buffs that aren't listed
        rig.WaitUntil(() => rig.Fights.Count == 1);
    }

    /// <summary>A fight on the way delays the order but doesn't cancel it.</summary>
    [Fact]
    public void FleetResumesItsOrderAfterAFight()
    {
        var (fleet, planet) = (rig.AddFleet(), rig.FindElement(11101));
        // Puts a visible guard right on the planet, with both its post and its position, so that
        // the fleet must fight before it can load.
        var guard = Map.State.Fleets.First(static candidate => candidate.Record.npcDefineId == 11201);
        (guard.IsHidden, guard.Post) = (false, planet.pos);
        guard.Record.pos = planet.pos;
        // Makes the resumed order visible: the hold can fill only if the fleet still goes to the
        // planet after the fight.
        fleet.Record.autoUpRes = true;
        Map.MoveFleet(fleet, null, planet.entityId);
        rig.WaitUntil(() => fleet.IsFighting);
        rig.Decide(fleet);
        rig.WaitUntil(() => fleet.Record.volume == 4);

        // The latest order replaces the earlier one, even if it is to wait.
        Map.MoveFleet(fleet, new DungeonPos { x = -100 });
        rig.WaitUntil(() => !fleet.IsFlying);
        rig.Wait(60);
        Assert.Equal((-100, 4), (fleet.Record.pos!.x, fleet.Record.volume));
    }

    [Fact]
    public void GarrisonRepairsItsShipsAfterAFight()
    {
        var fortress = MapBuilder.AddFortress(Map.State, 11302, [-400, 0], [11201]);
        // The tuple is evaluated from left to right, so the garrison is taken from the end of the
        // list before the new fleet is added.
        var (guard, fleet) = (Map.State.Fleets[^1], rig.AddFleet());
        Map.AttackFortress(fleet, fortress.entityId);
        rig.WaitUntil(() => fleet.IsFighting);

        // The guard can only fight one fleet at a time.
        var waitingFleet = rig.AddFleet();
        Map.AttackFortress(waitingFleet, fortress.entityId);
        rig.WaitUntil(() => waitingFleet.Record.status == FleetStatus.FORTRESS_FIGHT_WAIT);
        Assert.Equal($"FLEET_FORTRESS_FIGHT_WAIT: {waitingFleet.Id} FORTRESS_FIGHT_WAIT", rig.Updates[^1]);
        // Withdraws the waiting fleet, which could otherwise start the next fight and disturb the
        // repair.
        Map.StopFortressAttack(waitingFleet);
        // Even the winner's ships lose one hit point each, which is enough to make the guard hurt.
        // The repair takes 90 seconds from the end of the fight.
        rig.Decide(guard);
        rig.WaitUntil(() => !guard.IsFighting);
        Assert.True(guard.IsHurt);
        Assert.Equal(90, rig.WaitUntil(() => !guard.IsHurt));
    }

    [Fact]
    public void EnemyPlayersFightForCargoAwayFromTheirGates()
    {
        var (fleet, opponent) = (rig.AddFleet(), rig.AddFleet(MapSimulationRig.OtherPlayerId, teamId: 2));
        // Rejected here because the teams aren't enemies, and again below because the opponent is
        // still at its gate.
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, null, enemyId: opponent.Id));
        Map.State.AreTeamsEnemies = true;
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, null, enemyId: opponent.Id));
        Map.MoveFleet(opponent, null, rig.FindElement(11101).entityId);
        rig.WaitUntil(() => !opponent.IsFlying);
        Map.LoadCargo(opponent);
        rig.WaitUntil(() => opponent.Record.volume == 4);
        Map.MoveFleet(fleet, null, enemyId: opponent.Id);
        // A cloak works against a pursuer that is already on its way: new attack orders are
        // rejected at once, and the current one ends with the next tick.
        Map.AddBuff(opponent, FunctionBuffId.FLEET_INVISIBLE, 0, 5);
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, null, enemyId: opponent.Id));
        rig.Wait(1);
        Assert.Equal($"MOVE_END: {fleet.Id} IDLE", rig.Updates[^1]); // it has lost its target
        // The remaining four of the cloak's five seconds, after which the opponent can be targeted
        // again.
        rig.Wait(4);
        fleet.Record.autoBack = true;
        Map.MoveFleet(fleet, null, enemyId: opponent.Id);
        rig.WaitUntil(() => rig.Fights.Count == 1);
        rig.Decide(fleet);
        rig.WaitUntil(() => rig.Lost.Count == 1);
        // The winner takes over the loser's four pieces, exactly what its two ships can hold.
        Assert.Equal((4, 4), (fleet.Record.volume, fleet.Record.resources.Count));
        rig.WaitUntil(() => rig.Home.Count == 1); // the hold is full
    }

    [Fact]
    public void FleetsArriveBesideEachOther()
    {
        var entrance = new Vector2(-300, -400);
        var firstFleet = Map.AddFleet(new DungeonFleet { roleId = MapSimulationRig.PlayerId }, rig.Gate, entrance);
        var secondFleet = Map.AddFleet(new DungeonFleet { roleId = MapSimulationRig.OtherPlayerId }, rig.Gate, entrance);
        Assert.Equal(entrance, firstFleet.PositionAt(Map.Now));
        // The entrance is already occupied, so the second fleet is placed 110 units away. The last
        // argument is a tolerance here.
        Assert.Equal(110f, Vector2.Distance(entrance, secondFleet.PositionAt(Map.Now)), 0.1f);
    }

    /// <summary>
    /// NaN needs its own case because every ordered comparison with it is false, so it can slip
    /// through a range check. In the last case both coordinates are moderate, but the corner lies
    /// outside the map, while x = 800 with y = 0 is a valid target in another test.
    /// </summary>
    [Theory]
    [InlineData(float.NaN, 0)]
    [InlineData(1e9f, 0)]
    [InlineData(-800, 800)]
    public void MovesOutsideTheMapAreRejected(float x, float y)
    {
        var fleet = rig.AddFleet();
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, new DungeonPos { x = x, y = y }));
        // A rejected order must leave the fleet as it was.
        Assert.Equal(FleetStatus.ANCHOR, fleet.Record.status);
    }

    [Fact]
    public void OrdersForForeignOrMissingFleetsAreRejected()
    {
        var fleet = rig.AddFleet();
        Assert.Throws<RequestRejectedException>(() => Map.GetOwnFleet(MapSimulationRig.OtherPlayerId, fleet.Id));
        Assert.Throws<RequestRejectedException>(() => Map.GetOwnFleet(0, Map.State.Fleets[0].Id)); // the role id of guards
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, null, 9999));
        Assert.Throws<RequestRejectedException>(() => Map.MoveFleet(fleet, null, enemyId: 9999));
        // The fleet is anchored at the gate, where there is nothing to load.
        Assert.Throws<RequestRejectedException>(() => Map.LoadCargo(fleet));
    }
}
