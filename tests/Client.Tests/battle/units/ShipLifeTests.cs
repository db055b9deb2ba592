/*
 * Takes one ship through its states, from entrance through normal fight to retreat or death, and
 * checks the events, effects and shield that go with them. xUnit builds a new instance for each
 * test case: the constructor fills a fight message, initialises the shared timer and entity
 * managers, and only then creates the ship from the entered fight. A test gives orders and lets
 * simulated time pass with Run, which ticks the engine, the battle clock, the tweens and the ship
 * in that order. The managers are singletons, so Dispose has to tear them down before the next
 * case starts.
 */
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.SpaceshipStateIdEnum;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>States of a ship from its arrival to its end.</summary>
public sealed class ShipLifeTests : IDisposable
{
    private const int ShieldEntityId = 77;

    private readonly BattleRig rig = new();
    /// <summary>
    /// Filled by the ShipRetreatStarted event with entity ids, so [1] means that the test's ship
    /// has left, once.
    /// </summary>
    private readonly List<int> retreatedShips = [];
    private readonly Spaceship ship;

    public ShipLifeTests()
    {
        var fight = CreateFight();
        var shipMessage = rig.AddShip(fight, LocalPlayerId, CampId.FriendPlayer);
        // The 50 given here is the value that ShieldOpensOnlyWithHitPoints reads back as the
        // shield's current points.
        shipMessage.shield = new FightShield
        {
            @base = new FightObject { entityId = ShieldEntityId, attrs = [new() { id = 2119, value = 50 }] },
        };
        shipMessage.@base!.attrs =
        [
            new() { id = 1101, value = 900 }, new() { id = 2101, value = 900 },
        ];
        TimerWraperPool.Instance.Init();
        // Destroyed before Init so that this pool starts anew even if something used it before
        // this fixture.
        BattleTimerWraperPool.Instance.Destroy();
        BattleTimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        // Run never calls the TimerManager itself. It ticks through this registration, whenever
        // the host runs a frame.
        rig.Host.Engine.AddSystem(FramePhase.Update, TimerManager.Instance.Update);
        EntityManager.Instance.Init(null);
        BattleTimeManager.Instance.Init();
        BattleEvents.ShipRetreatStarted.Listen(retreatedShips.Add);
        // The first ship of the fight has entity id 1, the id that the tests expect in events and
        // records.
        ship = new Spaceship(1, Enter(fight).m_playerSPRDatas[0], FiringRange.CreateModel());
        EntityManager.Instance.Add(ship);
    }

    public void Dispose()
    {
        // The method group makes a new delegate here, but delegates with the same target and
        // method are equal, so this removes the subscription of the constructor.
        BattleEvents.ShipRetreatStarted.Listen(retreatedShips.Add, isAdd: false);
        // The ship goes first, while the managers and pools that it was created with still exist.
        ship.Destroy();
        BattleResManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        BattleTimerWraperPool.Instance.Destroy();
        BattleTimeManager.Instance.Destroy();
        Fights.StatisticsManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void ShipFightsAfterItsEntrance()
    {
        ship.ChangeState(Entrance, true);
        // The two runs bracket the end of the entrance: it still lasts at 2.9 s and is over at 3.1
        // s. Until then the ship can't be attacked.
        Run(2.9f);
        Assert.True(ship.IsInState(Entrance));
        Assert.False(ship.CanBeAttacked());
        Run(0.2f);
        Assert.True(ship.IsInState(FightNormal));
        Assert.True(ship.CanBeAttacked());
    }

    /// <summary>Retreat of a standing ship: hides its effects too, and waits while the battle is paused.</summary>
    [Fact]
    public void ShipRetreatsAfterADelay()
    {
        ship.ChangeState(FightNormal, true);
        BattleResManager.Instance.Init(null);
        var buff = new BuffData { id = 5000103, stackNum = 1, expires = -1 };
        ship.RecoverBuffEffect([buff]);
        Assert.True(HasBuffEffect());
        ship.ChangeState(Retreating, true);
        // Neither this order nor the new battle style may replace the retreat motion that has
        // already begun.
        ship.EnterFightMainArtillerySS(true);
        ship.SetBattleStyleType(BattleStyleTypeEnum.Intelligent); // as if its target was destroyed
        Assert.True(ship.EngineInState(MotionIdEnum.Retreat));
        // The delay is about 2 s of battle time: 1 + 0.9 = 1.9 s is too early, and 0.2 s more
        // gives 2.1 s, which is enough. Had the second order restarted it, only 1.1 s would have
        // passed by then.
        Run(1f);
        ship.ChangeState(Retreating, true); // a second order doesn't start the delay again
        Run(0.9f);
        Assert.Empty(retreatedShips);
        // Scale 0 stops battle time but not Clock.Now, on which Run loops. So these 5 s pass for
        // the loop and must not count towards the delay.
        BattleTimeManager.Instance.SetTimeScale(0f);
        Run(5f);
        Assert.Empty(retreatedShips);
        BattleTimeManager.Instance.SetTimeScale(1f);
        Run(0.2f);
        Assert.Equal([1], retreatedShips);
        Run(1f);
        Assert.False(HasBuffEffect());
        ship.ClearBuff();
        ship.RecoverBuffEffect([buff]); // a new buff stays hidden, too
        Assert.False(HasBuffEffect());
        Run(2f);
        Assert.True(ship.IsInState(RetreatSuccess));
        Assert.False(ship.IsExist());

        // Also works on a ship that has already left: it returns to the fight, the flag is cleared
        // again, and the buff that was added while hidden becomes visible.
        ship.InterruptRetreat();
        Run(0.1f);
        Assert.True(ship.IsInState(FightNormal));
        Assert.False(ship.IsInterruptRetreat);
        Assert.True(ship.RootGO!.Active && HasBuffEffect());
    }

    /// <summary>
    /// Once the hull is at 0, no later order may bring the ship back or start its destruction anew.
    /// </summary>
    [Fact]
    public void DestroyedShipStaysDead()
    {
        // The state changes within this call. No frame has to run before the check.
        ship.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: false);
        Assert.True(ship.IsInState(Inactive));
        ship.ChangeState(FightNormal, true);
        ship.BeDestroyed();
        ship.EnterFightMainArtillerySS(true); // as if the player still holds the button
        Assert.False(ship.IsExist());
        Assert.Equal(1, Records.BattleOverCameraTargetSPEI);
        Run(40f);
        Assert.True(ship.IsInState(Dead));
        Assert.True(ship.IsExistTWFinish());
        ship.BeDestroyed();
        Assert.True(ship.IsInState(Dead));
    }

    /// <summary>A ship that is destroyed during its retreat doesn't count as retreated.</summary>
    /// <param name="speed">Speed at first. A moving ship slows down before it jumps.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void ShipDestroyedInRetreatHasNotLeft(float speed)
    {
        ship.ChangeState(FightNormal, true);
        ship.SetSyncData(ship.Position, ship.Forward, speed);
        ship.ChangeState(Retreating, true);
        // 1 s lies inside the delay of about 2 s, so the ship is destroyed before it jumps. The 6
        // s that follow would be enough for a standing ship to complete its retreat if it still
        // went on.
        Run(1f);
        ship.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: false);
        Run(6f);
        Assert.Empty(retreatedShips);
        Assert.False(ship.IsInState(RetreatSuccess));
    }

    /// <summary>Reinforcements arrive with the battle style that the player has chosen.</summary>
    [Fact]
    public void ArrivingShipKeepsItsBattleStyle()
    {
        // Chosen before the entrance, the style has to outlast it and start its motion once the
        // ship fights, after about 3 s.
        ship.SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        ship.ChangeState(Entrance, true);
        Run(3.1f);
        Assert.True(ship.EngineInState(MotionIdEnum.FrontKeepDis));
        Assert.Equal(BattleStyleTypeEnum.FrontKeepDis, ship.GetBattleStyleType());
    }

    /// <summary>Carriers hold their position until the player chooses another battle style.</summary>
    [Fact]
    public void NewBattleStyleEndsHoldingThePosition()
    {
        ship.SetBattleStyleType(BattleStyleTypeEnum.MoveOnStandby);
        ship.SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        Assert.True(ship.EngineInState(MotionIdEnum.FrontKeepDis));
    }

    /// <summary>
    /// The state lasts as long as the ship is reported as firing, here 8 s, and ends within 1.1 s
    /// after the report that it has stopped.
    /// </summary>
    [Fact]
    public void MainArtilleryStateEndsWhenFiringStops()
    {
        ship.ChangeState(FightNormal, true);
        ship.EnterFightMainArtillerySS(true);
        BattleEvents.MainArtilleryShootingChanged.Raise(1, true);
        Run(8f);
        Assert.True(ship.IsInState(FightMainArtillery));
        BattleEvents.MainArtilleryShootingChanged.Raise(1, false);
        Run(1.1f);
        Assert.True(ship.IsInState(FightNormal));
    }

    [Fact]
    public void ShieldOpensOnlyWithHitPoints()
    {
        var shield = ship.GetShieldComp()!;
        Assert.Same(shield, EntityManager.Instance.Get(ShieldEntityId));
        // Before the ship has entered a state, the order doesn't open the shield. Entering
        // Entrance opens it without a second order, and losing the last point closes it.
        ship.OpenOrCloseShield(true);
        Assert.False(ship.IsOpenningShield());
        ship.ChangeState(Entrance, true);
        Assert.Equal((true, 50), (ship.IsOpenningShield(), ship.GetCurHp(SPHpTypeEnum.Shield)));
        ship.SetCurHp(SPHpTypeEnum.Shield, 0, isForce: false);
        Assert.False(ship.IsOpenningShield());
    }

    /// <summary>While its jump drive is jammed, the player gets a message, and no request is sent to the judge.</summary>
    [Fact]
    public void ForbiddenRetreatShowsAMessage()
    {
        var notifiedShips = new List<int>();
        void OnHeadMessage(int entityId, string text) => notifiedShips.Add(entityId);
        BattleEvents.HeadMessageAdded.Listen(OnHeadMessage);
        ship.ChangeState(FightNormal, true);
        ship.RecoverBuffEffect([new BuffData { id = 5000105, stackNum = 1, expires = -1 }]);
        ship.SetEngineControlState(EngineControlStateEnum.Retreat);
        ship.ClearBuff();
        ship.SetEngineControlState(EngineControlStateEnum.Retreat);
        BattleEvents.HeadMessageAdded.Listen(OnHeadMessage, isAdd: false);
        // One entry covers both orders: the first, given under the buff, notifies, and the second,
        // given after ClearBuff, doesn't.
        Assert.Equal([1], notifiedShips);
    }

    /// <summary>
    /// Relies on the search not finding an effect that is hidden, so false means either hidden or
    /// absent.
    /// </summary>
    private bool HasBuffEffect() => ship.RootGO!.GetComponentInChildren<ParticleParamMC>() is not null;

    /// <summary>
    /// Runs whole frames until the time is reached, so it may overshoot by part of a frame. Leave
    /// some margin around a limit, as the tests do with 2.9 and 3.1 s.
    /// </summary>
    private void Run(float seconds)
    {
        for (var endTime = Clock.Now + seconds; Clock.Now < endTime;)
        {
            rig.Host.RunFrames();
            BattleTimeManager.Instance.Update();
            // The battle clock has just been updated, so its delta belongs to this frame. In a
            // pause the tweens stand still, but the ship is updated all the same.
            if (!BattleTimeManager.Instance.IsStopTime())
            {
                Tweens.AdvanceManual(BattleTimeManager.Instance.m_deltaTime, Clock.UnscaledDelta);
            }

            ship.Update();
        }
    }
}
