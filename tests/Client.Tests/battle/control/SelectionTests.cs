/*
 * Selects ships by entity id, gives orders to the group and checks the result for each ship:
 * destination, target, device or message. Each test has its own battle, in which three own ships
 * are expected. The selection, the ships and the events are reached through static members, so the
 * class removes its listener before it disposes of the battle. Most effects of buffs and targets
 * need some frames, which is why the tests run the battle briefly between an order and its check.
 */
using System.Numerics;
using PB;
using static FleetClient.DeviceSubTypeEnum;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Orders to several selected ships.</summary>
public sealed class SelectionTests : IDisposable
{
    private readonly BattleTouchRig touchRig = new();
    /// <summary>
    /// Texts shown above ships, in the order of their arrival. Tests clear the list before a step
    /// whose messages they count.
    /// </summary>
    private readonly List<(int Ship, string Text)> messages = [];

    /// <summary>
    /// Field initializers run before the constructor body, so the battle has already started and
    /// messages from its first frames aren't recorded.
    /// </summary>
    public SelectionTests() => BattleEvents.HeadMessageAdded.Listen(OnHeadMessage);

    private static SPSelectManager Selection => SPSelectManager.Instance;

    public void Dispose()
    {
        BattleEvents.HeadMessageAdded.Listen(OnHeadMessage, isAdd: false);
        touchRig.Dispose();
    }

    /// <summary>
    /// The ships start 10 apart on a line through the origin. Their targets are spread at right angles to the course, in the same
    /// order.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 100, 0, 0, 50)]
    [InlineData(1, 0, 0, 100, 50, 0)]
    [InlineData(1, 0, 0, -100, 50, 0)]
    [InlineData(1, -1, 100, 100, 35.4f, -35.4f)]
    public void SelectedShipsSpreadAcrossTheirCourse(float lineX, float lineZ, float x, float z, float stepX, float stepZ)
    {
        SelectAll();
        for (var i = 0; i < 3; i++)
        {
            // The factors are -10, 0 and 10, which puts the middle ship at the origin. The course
            // therefore runs from the origin to the ordered position.
            Own[i].SetPosOriginal(new Vector3(lineX, 0, lineZ) * (10 * (i - 1)));
        }

        Selection.SetMovePos(new Vector3(x, 0, z));
        for (var i = 0; i < 3; i++)
        {
            // The targets are 50 apart. For a course to (100, 100) the direction across it is (1,
            // -1), and 50 divided by the square root of 2 gives the step of 35.4 on each axis. The
            // tolerance of 0.1 covers this rounding.
            var destination = Assert.Single(Own[i].GetPathPoints()!).Pos;
            Assert.InRange(
                Vector3.Distance(new Vector3(x + stepX * (i - 1), 0, z + stepZ * (i - 1)), destination), 0, 0.1f);
        }
    }

    [Fact]
    public void SelectedShipsGetSeparateTargetsOnTheBattlefield()
    {
        SelectAll();
        // All ships stand on the ordered position, so there is neither a course nor an order among
        // them to derive the spread from. The targets must still differ.
        Own.ForEach(static ship => ship.SetPosOriginal(new Vector3(5, 0, 5)));
        Selection.SetMovePos(new Vector3(5, 0, 5));
        Assert.Equal(3, GetDestinations().Distinct().Count());

        // The position is so far out that the spread targets have to be brought back inside the
        // border, each of them.
        Selection.SetMovePos(new Vector3(9000, 0, 0));
        Assert.All(
            GetDestinations(), static destination => Assert.False(BattleRDataManager.Instance.IsOverBFBorder(destination)));
    }

    [Fact]
    public void TauntedShipsKeepTheirTargetAndHiddenShipsAreNotTargeted()
    {
        // The effect types are changed in the shared buff data, so this has to happen before the
        // ships receive the buffs. The first buff ties a ship to the one that released it, the
        // second hides its owner.
        LuaManager.Instance.MyLuaEnv!.Run(
            """
            BuffStorage:GetDataByBuffId(5000101).buffEffectType = 205
            BuffStorage:GetDataByBuffId(5000102).buffEffectType = 204
            """u8.ToArray(),
            "=test");
        SelectAll();
        var (firstEnemy, secondEnemy) = (Enemies[0], Enemies[1]);
        // The third ship stays free, to show that the order still works for the rest of the
        // selection.
        foreach (var ship in Own.Take(2))
        {
            ship.RecoverBuffEffect(
                [new BuffData { id = 5000101, stackNum = 1, expires = -1, releaseShipId = firstEnemy.EntityId }]);
        }

        touchRig.Run(0.3f);
        Selection.SetSPTarget(secondEnemy);
        touchRig.Run(0.3f);
        Assert.Equal([firstEnemy, firstEnemy, secondEnemy], Own.Select(static ship => ship.GetTargetSP()));
        Selection.SetSPTarget(firstEnemy); // allowed, so it shows no message
        // Two ships refuse the order, but a single message appears, for the first of them.
        Assert.Equal((Own[0].EntityId, "当前被嘲讽，无法改变攻击目标"), Assert.Single(messages));

        touchRig.Run(0.3f);
        firstEnemy.RecoverBuffEffect([new BuffData { id = 5000102, stackNum = 1, expires = -1 }]);
        Selection.SetSPTarget(firstEnemy);
        touchRig.Run(0.3f);
        // This ship isn't taunted and was ordered to attack the first enemy before that was
        // hidden, so it must also have dropped its target.
        Assert.NotEqual(firstEnemy, Own[2].GetTargetSP());
    }

    [Fact]
    public void TauntedShipAttacksTheShipThatTauntedItLast()
    {
        LuaManager.Instance.MyLuaEnv!.Run(
            "BuffStorage:GetDataByBuffId(5000101).buffEffectType = 205"u8.ToArray(), "=test");
        foreach (var enemy in Enemies.Take(2))
        {
            // Both taunts use the same buff, so the releasing ship is what decides the target.
            LocalServerManager.Instance.AddBuff(Own[0].EntityId, 5000101, enemy.EntityId);
            touchRig.Run(0.3f);
            Assert.Equal(enemy, Own[0].GetTargetSP());
        }
    }

    [Fact]
    public void LostAndEnemyShipsAreNotSelected()
    {
        var changeCount = 0;
        void OnSelectionChanged() => changeCount++;
        BattleEvents.SelectionChanged.Listen(OnSelectionChanged);
        SelectAll();
        // An empty list leaves the selection as it is, which the check after the loss of a ship
        // confirms.
        Selection.SetSelectedSPs([]);
        Own[1].BeDestroyed();
        Assert.Equal([Own[0], Own[2]], Selection.GetSelectedSPs());
        Selection.SetOneSelectedSP(Own[0].EntityId);
        Selection.SetOneSelectedSP(Own[0].EntityId);
        Assert.Equal(SPSelectStateEnum.Single, Selection.GetSPSelectState());
        // The id of an enemy clears the selection instead of being ignored.
        Selection.SetOneSelectedSP(Enemies[0].EntityId);
        BattleEvents.SelectionChanged.Listen(OnSelectionChanged, isAdd: false);
        Assert.False(Selection.HasSelected());
        // Four calls change something: selecting all, losing a ship, reducing the selection to one
        // ship and clearing it. The empty list and the repeated selection raise no event.
        Assert.Equal(4, changeCount);
    }

    [Fact]
    public void ShipWithInterruptedRetreatIsMarkedAgain()
    {
        Selection.SetOneSelectedSP(Own[0].EntityId);
        Own[0].ChangeState(SpaceshipStateIdEnum.Retreating, true);
        Own[0].InterruptRetreat();
        touchRig.Run(0.1f);
        Assert.Equal(
            (Own[0], SPAuxiliaryHintStateEnum.SelectSelfSP),
            (Selection.GetSingleSelectedSP(), Own[0].GetSPAuxiliaryHintState()));

        // An opponent's jammer stops the retreat, but the message arrives after the ship has left on this client.
        Own[0].ChangeState(SpaceshipStateIdEnum.Retreating, true);
        Own[0].ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
        touchRig.Run(0.1f);
        Own[0].InterruptRetreat();
        touchRig.Run(0.1f);
        // The ship also exists as a unit in the battle scene, with the entity id as its id. The
        // shield must be on in both places, or the two would disagree about the ship's state.
        var unit = Orv.Game.BattleScene!.GetComponent<Orv.UnitComponent>()!.AllUnits.Single(
            static unit => unit.Id == Own[0].EntityId);
        Assert.True(Own[0].IsOpenningShield() && unit.GetComponent<Orv.ShieldComponent>()!.IsShieldEnabled);
    }

    [Fact]
    public void DevicesOfOneTypeAreTriggeredOnAllReadyShips()
    {
        // Cooldowns are ended first, so that the checks below depend on the devices alone.
        Own.ForEach(static ship => ship.GetTacticalDevices()!.ForEach(static device => device.StopCD()));
        SelectAll();
        var thrusters = Selection.GetTacticalDevicesByDeviceSubType(Thruster)!;
        // The second ship has no thruster and is left out.
        Assert.Equal([Own[0].EntityId, Own[2].EntityId], thrusters.Select(static device => device.m_parentEI));
        Assert.True(Selection.IsCanTriggerTacticalDevice(Thruster, isShowMsg: true));
        Assert.Empty(messages);
        Selection.MultipleTrigerTacticalDevice(Thruster, hasTargetPos: false, default);
        Assert.All(thrusters, static device => Assert.False(device.IsCDFinish()));
        messages.Clear();
        Assert.False(Selection.IsCanTriggerTacticalDevice(Thruster, isShowMsg: true));
        // If no ship is ready, each one with such a device reports its own reason.
        Assert.Equal([(Own[0].EntityId, "冷却中"), (Own[2].EntityId, "冷却中")], messages);
        thrusters[0].StopCD();
        Assert.True(Selection.IsCanTriggerTacticalDevice(Thruster, isShowMsg: false)); // one is enough

        // The range is 700, so the target is just within it for this ship.
        messages.Clear();
        Own[2].SetPosOriginal(default);
        Selection.MultipleTrigerTacticalDevice(TacticalTorpedo, hasTargetPos: true, new Vector3(690, 0, 0));
        Assert.Equal((Own[2].EntityId, "目标超出射程"), Assert.Single(messages));
        // With neither a position nor a target ship, the torpedo has nothing to aim at.
        Own[2].SetTargetSP(null, isForce: true);
        Selection.MultipleTrigerTacticalDevice(TacticalTorpedo, hasTargetPos: false, default);
        Assert.Equal((Own[2].EntityId, "缺少目标"), messages[^1]);

        Selection.UnSelectedSP(Own[2].EntityId);
        // The list from the start of the test is read again without a new call: it follows the
        // selection, so code that keeps it sees devices disappear.
        Assert.Single(thrusters);
        // The result is null rather than an empty list if no selected ship has the device, so
        // callers must check for it.
        Assert.Null(Selection.GetTacticalDevicesByDeviceSubType(TacticalTorpedo));
    }

    private static void SelectAll() => Selection.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);

    /// <summary>
    /// The query runs when it is enumerated, so it sees the current paths. It also fails if a ship
    /// has no path point or more than one.
    /// </summary>
    private static IEnumerable<Vector3> GetDestinations() => Own.Select(static ship => Assert.Single(ship.GetPathPoints()!).Pos);

    private void OnHeadMessage(int entityId, string text) => messages.Add((entityId, text));
}
