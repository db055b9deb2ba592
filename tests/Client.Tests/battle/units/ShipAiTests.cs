/*
 * Runs single AI tasks, and once a whole behaviour tree, on the raider and checks what it decides.
 * The constructor builds the fight, places the ships and switches their AI off, so that only the
 * task under test acts. RunTask puts a task into a small tree and learns from the After task
 * behind it whether it succeeded. Target orders come back as replies of the judge, which Write
 * collects as text such as "4>2", attacker first. Time passes only in RunTask and Wait.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.SelectTargetCondTypeEnum;
using static FleetClient.TargetSPMoveDirTypeEnum;

namespace FleetClient.Tests.Battles;

/// <summary>Ship AI: raider 4 against the player's ships 1, 2 and 3, which are 100, 200 and 300 away.</summary>
public sealed class ShipAiTests : IDisposable
{
    private readonly BattleRig rig = new();
    private readonly FiringRange firingRange;
    private readonly List<string> targetOrders = [];

    public ShipAiTests()
    {
        var fight = BattleRig.CreateFight();
        // Ship 1 has 500 points, ships 2 and 3 tie at 300, and the raider below gets 700. The
        // conditions on remaining points rely on these values.
        foreach (var hitPoints in new[] { 500, 300, 300 })
        {
            rig.AddShip(fight, BattleRig.LocalPlayerId, CampId.FriendPlayer).@base!.attrs = CreateHullAttributes(hitPoints);
        }

        var raider = rig.AddShip(fight, 0, CampId.EnemyRobot, 2104);
        (raider.groupId, raider.groupOrder, raider.@base!.attrs) = (1, 1, CreateHullAttributes(700));
        firingRange = new FiringRange(fight, seed: 1);
        TimerManager.Instance.Init();
        JudgeEvents.TargetsLocked.Listen(Write);
        foreach (var ship in firingRange.Ships)
        {
            ship.ChangeState(SpaceshipStateIdEnum.FightNormal, true);
            ship.SetAIEnable(false);
            // Ships get their entity id times 100 as Z and the raider gets 0. All look along Z, so
            // the raider has its targets in front and sees them from behind.
            ship.SetPosOriginal(new Vector3(0, 0, ship == Raider ? 0 : 100 * ship.EntityId));
            ship.RootTran!.Forward = Vector3.UnitZ;
        }
    }

    private Spaceship Raider => firingRange.Ships[3];

    public void Dispose()
    {
        // The event is static and would keep calling this instance after the test.
        JudgeEvents.TargetsLocked.Listen(Write, isAdd: false);
        firingRange.Dispose();
        TimerManager.Instance.Destroy();
        rig.Dispose();
    }

    /// <summary>
    /// Conditions are tried in order until one finds a ship. Ships 2 and 3 tie for the fewest
    /// points and 2 wins. MinDis already finds ship 1, so the MaxDis after it is ignored. Nothing
    /// meets Invisible or MoveFirst, so MaxDis decides for ship 3; without it no order is sent, yet
    /// the task succeeds.
    /// </summary>
    [Theory]
    [InlineData("4>2", MinRemainStructHp)]
    [InlineData("4>1", MaxRemainStructHp)]
    [InlineData("4>1", MinDis, MaxDis)]
    [InlineData("4>3", MaxDis)]
    [InlineData("4>3", Invisible, MoveFirst, MaxDis)]
    [InlineData("", Invisible, MoveFirst)]
    public void AiSelectsTheFirstTargetThatMeetsACondition(string expectedOrder, params SelectTargetCondTypeEnum[] conditions)
    {
        Assert.True(RunTask(new SelectTargetAct { m_selectTargetCondTypes = conditions }));
        // The order is visible only through the judge's reply, which needs time to arrive.
        Wait();
        Assert.Equal(expectedOrder, string.Join(' ', targetOrders));
    }

    [Fact]
    public void AiConditionsCheckDistanceAndDirection()
    {
        // Without a target the check fails, however large the distance.
        Assert.False(RunTask(new TargetSPDisCond { m_maxDis = 500 }));
        var target = firingRange.Ships[0];
        Raider.SetTargetSP(target, isForce: false);
        Assert.True(RunTask(new TargetSPDisCond { m_maxDis = 100.1f }));
        // The target is exactly 100 away, so the limit itself no longer counts as near enough.
        Assert.False(RunTask(new TargetSPDisCond { m_maxDis = 100 }));
        Assert.True(RunTask(new TargetSPDirCond { m_fourDirType = FourDirTypeEnum.Forward }));
        Assert.True(RunTask(new OwnerSP2TargetSPDirCond { m_threeDirType = ThreeDirTypeEnum.Back }));
        // The angle turns the target away from the raider's heading: 10 degrees is nearly the same
        // way, 170 nearly the opposite, and 90 neither.
        foreach (var (angle, direction) in new[] { (10, Syntropy), (170, Reverse), (90, None) })
        {
            target.Rotation = Maths.Euler(new Vector3(0, angle, 0));
            Assert.True(RunTask(new TargetSPMoveDirCond { m_targetSPMoveDirType = direction }));
        }
    }

    [Fact]
    public void AiCountsNearbyShipsBySide()
    {
        // A diameter of 600 means a radius of 300. Ships 1 and 2 are inside, while ship 3 stands
        // exactly on the edge and isn't counted.
        AroundSPNumCond GetShipsAround(ASPNCCampEnum camp, int minCount, int maxCount) =>
            new() { m_aspncCamp = camp, m_diameter = 600, m_minNum = minCount, m_maxNum = maxCount };

        Assert.True(RunTask(GetShipsAround(ASPNCCampEnum.Enemy, 2, 2)));
        // The count is still 2, so the raider doesn't count itself.
        Assert.True(RunTask(GetShipsAround(ASPNCCampEnum.All, 2, 2)));
        Assert.True(RunTask(GetShipsAround(ASPNCCampEnum.Ally, 0, 0)));
        // A minimum above the maximum can't be met; the task fails and logs the mistake.
        Assert.False(RunTask(GetShipsAround(ASPNCCampEnum.Enemy, 2, 1)));
        rig.Host.ExpectError("m_minNum(2) > m_maxNum(1)");
    }

    [Theory]
    [InlineData(SpaceshipStateIdEnum.FightNormal, MotionIdEnum.MoveAround)]
    [InlineData(SpaceshipStateIdEnum.FightMainArtillery, MotionIdEnum.ImmobileLookAt)]
    public void AiMovesNoShipThatAimsItsMainGun(SpaceshipStateIdEnum state, MotionIdEnum expectedMotion)
    {
        Raider.ChangeState(state, true);
        // The task succeeds in both states, so the AI goes on, but a ship that aims its main gun
        // stays in place.
        Assert.True(RunTask(new ChangeMotionAct { m_changeMotionActType = ChangeMotionActTypeEnum.MoveAround }));
        Assert.True(Raider.EngineInState(expectedMotion));
    }

    [Fact]
    public void AiLaysNoMinesWithoutATarget() => Assert.False(RunTask(new TriggerTacticalDeviceAct
    {
        m_aiDeviceSubTypes = [TriggerTacticalDeviceAct.AIDeviceSubTypeEnum.TacticalAirMine],
    }));

    /// <summary>Uses the behaviour tree from the tables.</summary>
    [Fact]
    public void AiAttacksOneTargetAfterAnother()
    {
        // The constructor switched the AI off. Here the tree itself has to choose, so it is needed
        // again.
        Raider.SetAIEnable(true);
        Wait();
        Wait();
        Assert.Same(firingRange.Ships[0], Raider.GetTargetSP());
        // The death of its target makes the raider choose anew, and it takes the next nearest
        // ship.
        firingRange.Ships[0].ChangeState(SpaceshipStateIdEnum.Dead, true);
        Wait();
        Wait();
        Assert.Same(firingRange.Ships[1], Raider.GetTargetSP());
        Assert.Equal(["4>1", "4>2"], targetOrders);
    }

    private static List<PB.Attribute> CreateHullAttributes(int hitPoints) =>
    [
        JudgeRig.New(AttributeTypeEnum.SP_StructureMaxHp, hitPoints), JudgeRig.New(AttributeTypeEnum.SP_StructureHp, hitPoints),
    ];

    /// <summary>Runs one task on the raider and returns whether it succeeds.</summary>
    private bool RunTask(BehaviorTask task)
    {
        // A sequence goes on only after a success, so this task is reached just when the tested
        // one succeeds.
        var successTask = new After();
        var tree = new SceneObject("Tree").AddComponent<BehaviorTree>();
        tree.SetVariable(AIDefine.OwnerSpaceship, (SharedSpaceship)Raider);
        tree.SetVariable(nameof(After), successTask);
        tree.Behavior = new BehaviorAsset { Root = new SequenceTask { Tasks = [task, successTask] } };
        // There is a single frame, so a task that is still running after it counts as not
        // successful.
        rig.Host.RunFrames(1, 0.01);
        // A tree left behind would go on acting on the raider in later frames.
        EngineObject.Destroy(tree.Owner);
        return successTask.IsReached;
    }

    private void Wait()
    {
        rig.Host.RunFrames(1, 0.2);
        // The timers are updated by hand after the frame, so that those now due take effect before
        // the test goes on.
        TimerManager.Instance.Update();
    }

    private void Write(S2CFightLockTarget reply) =>
        targetOrders.AddRange(reply.lockTarget.Select(static order => $"{order.entityId}>{order.targetId}"));

    private sealed class After : BehaviorTask
    {
        public bool IsReached { get; private set; }

        protected override BehaviorResult OnUpdate()
        {
            // The flag is set on the instance stored in the tree, which is the one RunTask reads,
            // whichever instance is being run.
            Tree.GetVariable<After>(nameof(After))!.IsReached = true;
            return BehaviorResult.Success;
        }
    }
}
