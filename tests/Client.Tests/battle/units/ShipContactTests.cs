/*
 * Checks when ships that touch are reported, and when the contact flag and the sparks go away. Run
 * puts each ship back at its entry in positions before every frame, so a test moves a ship by
 * changing its entry and the battle's own steering has no lasting effect. The constructor starts
 * with both enemies far away and lets the battle settle before it counts reports.
 */
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetClient.Tests.Boot;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Collisions of an own ship with two enemies. All are held at fixed positions.</summary>
public sealed class ShipContactTests : IDisposable
{
    private static readonly Vector3 farPosition = new(0, 0, 400);

    private readonly SeededBattle battle = new(SampleContent.Package);
    private readonly Dictionary<Spaceship, Vector3> positions = [];
    private readonly Spaceship playerShip;
    private readonly Spaceship firstEnemy;
    private readonly Spaceship secondEnemy;
    private int reportCount;

    public ShipContactTests()
    {
        var fight = TestFights.BuildFleetBattle([2011], [2101, 2101], roleId: 1);
        // Ships without devices can't shoot each other during the long runs, so just the contacts
        // matter.
        fight.ship.ForEach(static ship => ship.device.Clear());
        battle.Begin(fight, seed: 1);
        battle.RunFrames(2);
        var enemies = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;
        playerShip = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
        (firstEnemy, secondEnemy) = (enemies[0], enemies[1]);
        (positions[playerShip], positions[firstEnemy], positions[secondEnemy]) = (default, farPosition, -farPosition);
        // The ships take their places before the listener is added, so contacts at their starting
        // points aren't counted.
        Run(0.5f);
        JudgeEvents.ShipsCollided.Listen(Count);
    }

    public void Dispose()
    {
        JudgeEvents.ShipsCollided.Listen(Count, isAdd: false);
        battle.Dispose();
        // This state is static and would reach the next test.
        vorpack.Versions.Clear();
    }

    [Fact]
    public void CollisionIsReportedAtOnceAndThenEverySecond()
    {
        positions[firstEnemy] = new Vector3(0, 0, 20);
        // The enemy is now 20 away, which is close enough to touch. Six frames are enough for the
        // first reports but not for the repeat a second later.
        Run(0.2f);
        var (firstReports, isTouching) = (reportCount, playerShip.IsCollisionSP());
        Assert.True(HasSparks());
        Run(1f);
        Assert.True(isTouching);
        Assert.True(firstReports >= 2, "Each of the two reports the other.");
        // One more second brings exactly one more round: 2 reports become 4.
        Assert.Equal(firstReports * 2, reportCount);

        BattleTimeManager.Instance.SetTimeScale(0f);
        // The interval follows battle time. With a time scale of 0, two seconds of frames bring no
        // report although the ships still touch.
        Run(2f);
        Assert.Equal(firstReports * 2, reportCount);

        BattleTimeManager.Instance.SetTimeScale(1f);
        positions[firstEnemy] = farPosition;
        Run(0.2f);
        Assert.False(playerShip.IsCollisionSP());
        // Two more seconds would be enough for another round if the contact were still alive, and
        // they give the sparks time to vanish.
        Run(2f);
        Assert.Equal(firstReports * 2, reportCount);
        Assert.False(HasSparks());

        // Sparks are found by the start of their name, so anything appended to it doesn't matter.
        bool HasSparks() => playerShip.RootGO!.GetComponentsInChildren<Transform>()
            .Any(static part => part.Owner.Name.StartsWith(ResDefine.RN_Hit_0009_Pre, StringComparison.Ordinal));
    }

    [Fact]
    public void ShipCollidesUntilAllContactsHaveEnded()
    {
        // The flag isn't updated during the fight.
        BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.Ending, true);
        (positions[firstEnemy], positions[secondEnemy]) = (new Vector3(0, 0, 30), new Vector3(0, 0, -30));
        // The ship now touches one enemy on each side, 30 away.
        Run(0.2f);
        Assert.True(playerShip.m_isCollisionSP);
        positions[firstEnemy] = farPosition;
        Run(0.2f);
        // The first contact has ended, but the second one must keep the flag set.
        Assert.True(playerShip.m_isCollisionSP);
        positions[secondEnemy] = -farPosition;
        Run(0.2f);
        Assert.False(playerShip.m_isCollisionSP);
    }

    private void Count(S2CFightShipCollide reply) => reportCount++;

    private void Run(float seconds)
    {
        // A second has 30 frames, so 0.2 seconds make 6 and 0.5 make 15; a fraction of a frame is
        // cut off.
        for (var frames = (int)(seconds * 30); frames > 0; frames--)
        {
            foreach (var (ship, position) in positions)
            {
                ship.RootTran!.SetPositionAndRotation(position, Quaternion.Identity);
            }

            battle.RunFrames();
        }
    }
}
