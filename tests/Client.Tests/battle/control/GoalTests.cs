/*
 * Gives ships movement orders through the selection, a drawn path or the goal arrow, and checks
 * where they go and what they do on arrival. Each test runs on its own battle of mission 10006,
 * and reads the ships from the shared managers through Own and Enemies. The tests about waiting
 * use SendAhead to put the two sides far apart, then run the battle until the ship has arrived,
 * and finally give it a reason to move again.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Orders in a mission in which a ship must reach an area far from the fight.</summary>
public sealed class GoalTests : IDisposable
{
    private static readonly Vector3 goal = new(1410, 0, 0);

    private readonly BattleTouchRig touchRig = new(missionId: 10006);

    public void Dispose() => touchRig.Dispose();

    [Theory]
    [InlineData(1230, 90, true)]
    [InlineData(1180, 0, false)]
    public void OrdersToTheEdgeOfTheGoalLeadIntoIt(float x, float z, bool isAtGoal)
    {
        // The point (1230, 90) is about 201 from the goal and is replaced by it, while (1180, 0)
        // is 230 away and stays as ordered.
        var (ship, position) = (Own[0], new Vector3(x, 0, z));
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        SPSelectManager.Instance.SetMovePos(position);
        Assert.Equal(isAtGoal ? goal : position, Assert.Single(ship.GetPathPoints()!).Pos);

        SPMovePathSetupManager.Instance.SetDargSP(ship);
        // The detour gives the drawn path a point before its end, so the check below looks at the
        // last point instead of a single one.
        SPMovePathSetupManager.Instance.DargSP(new Vector3(0, 0, 300));
        SPMovePathSetupManager.Instance.DargSP(position);
        SPMovePathSetupManager.Instance.SetDargSP(null);
        Assert.Equal(isAtGoal ? goal : position, ship.GetPathPoints()![^1].Pos);
    }

    [Fact]
    public void ClickOnTheArrowSendsTheSelectedShipsToTheGoal()
    {
        var canvas = new SceneObject("UIRoot").AddComponent<Canvas>();
        var arrowPanel = new PositionIndicatorPanel(BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/PositionIndicator.prefab", canvas.Transform)!.Transform);
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        var arrow = canvas.Transform.FindRecursive("GoalIndicator")!;
        arrow.Owner.Active = true; // it is hidden while the goal is on screen
        arrow.GetComponent<ButtonCus>()!.Click();
        Assert.Equal(goal, Assert.Single(Own[0].GetPathPoints()!).Pos);
        // The second ship wasn't selected, so the arrow must leave it without an order.
        Assert.False(Own[1].IsFollowingOrder());
        arrowPanel.Destroy();
    }

    /// <summary>Otherwise it would return to the enemies that the player wants to avoid.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ShipWaitsWhereItWasSentUntilAnEnemyIsNear(bool hasDrawnPath)
    {
        var (ship, newcomer) = (Own[0], Enemies[^1]);
        ship.SetTargetSP(Enemies[0], isForce: true);
        SendAhead(ship, hasDrawnPath);
        Assert.Equal(1, BattleGuideManager.Instance.CountSentShips()); // lessons wait until it has arrived
        touchRig.Run(5f);
        Assert.True(ship.IsWaiting());
        Assert.Equal(0, BattleGuideManager.Instance.CountSentShips());
        // The ship keeps its target while it waits, but must not fly towards it.
        Assert.Equal(Enemies[0], ship.GetTargetSP());
        var position = ship.Position;
        touchRig.Run(3f);
        Assert.InRange(Vector3.Distance(ship.Position, position), 0f, 20f);

        // The enemies were about 1940 away from the waiting ship, which didn't disturb it. At 400
        // the newcomer ends the wait and replaces the forced target.
        newcomer.SetPosOriginal(ship.Position + new Vector3(0, 0, 400));
        touchRig.Run(1f);
        Assert.False(ship.IsWaiting());
        Assert.Equal(newcomer, ship.GetTargetSP());
    }

    /// <summary>The order ends the wait even if the ship already fights in this style.</summary>
    [Fact]
    public void OrderToFightEndsTheWait()
    {
        var ship = Own[0];
        foreach (var giveOrder in (Action[])[
            () => SPSelectManager.Instance.SetSPTarget(Enemies[0]), () => ship.SetBattleStyleType(ship.GetBattleStyleType())])
        {
            SendAhead(ship, hasDrawnPath: false);
            touchRig.Run(4f);
            Assert.True(ship.IsWaiting());
            // SetSPTarget works on the selection, while the second order goes directly to the
            // ship.
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            giveOrder();
            var x = ship.Position.X;
            touchRig.Run(3f);
            Assert.False(ship.IsWaiting());
            // The enemies are at X 1000, so a growing X means that the ship flies towards them.
            // More than 30 is also beyond the 20 that a waiting ship may drift in the test above.
            Assert.True(ship.Position.X > x + 30f);
        }
    }

    private static void SendAhead(Spaceship ship, bool hasDrawnPath)
    {
        Enemies.ForEach(static enemy => enemy.SetPosOriginal(new Vector3(1000, 0, 0)));
        ship.SetPosOriginal(new Vector3(-1000, 0, 0));
        // The destination is 60 ahead at X -940, near enough to reach within the few seconds that
        // the tests run, and still far from the enemies.
        var destination = ship.Position + new Vector3(60, 0, 0);
        ship.ClearPathPoints();
        if (hasDrawnPath)
        {
            ship.AddPathPoints([new PathPoint(PathPointTypeEnum.Normal, destination)]);
        }
        else
        {
            ship.SetMovePos(destination);
        }
    }
}
