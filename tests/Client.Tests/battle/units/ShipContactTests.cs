using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Collisions of an own ship with two enemies. All are held at fixed positions.</summary>
public sealed class ShipContactTests : IDisposable
{
    private static readonly Vector3 far = new(0, 0, 400);

    private readonly SeededBattle battle = new(SampleContent.Package);
    private readonly Dictionary<Spaceship, Vector3> places = [];
    private readonly Spaceship own;
    private readonly Spaceship first;
    private readonly Spaceship second;
    private int reports;

    public ShipContactTests()
    {
        var fight = TestFights.BuildFleetBattle([2011], [2101, 2101], roleId: 1);
        fight.ship.ForEach(static ship => ship.device.Clear());
        battle.Begin(fight, seed: 1);
        battle.RunFrames(2);
        var enemies = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;
        own = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
        (first, second) = (enemies[0], enemies[1]);
        (places[own], places[first], places[second]) = (default, far, -far);
        Run(0.5f);
        JudgeEvents.ShipsCollided.Listen(Count);
    }

    public void Dispose()
    {
        JudgeEvents.ShipsCollided.Listen(Count, isAdd: false);
        battle.Dispose();
        vorpack.Versions.Clear();
    }

    [Fact]
    public void CollisionIsReportedAtOnceAndThenEverySecond()
    {
        places[first] = new Vector3(0, 0, 20);
        Run(0.2f);
        var (atOnce, isTouching) = (reports, own.IsCollisionSP());
        Run(1f);
        Assert.True(isTouching);
        Assert.True(atOnce >= 2, "Each of the two reports the other.");
        Assert.Equal(atOnce * 2, reports);

        BattleTimeManager.Instance.SetTimeScale(0f);
        Run(2f);
        Assert.Equal(atOnce * 2, reports);

        BattleTimeManager.Instance.SetTimeScale(1f);
        places[first] = far;
        Run(0.2f);
        Assert.False(own.IsCollisionSP());
        Run(2f);
        Assert.Equal(atOnce * 2, reports);
    }

    [Fact]
    public void ShipCollidesUntilAllContactsHaveEnded()
    {
        // The flag isn't updated during the fight.
        BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.Ending, true);
        (places[first], places[second]) = (new Vector3(0, 0, 30), new Vector3(0, 0, -30));
        Run(0.2f);
        Assert.True(own.m_isCollisionSP);
        places[first] = far;
        Run(0.2f);
        Assert.True(own.m_isCollisionSP);
        places[second] = -far;
        Run(0.2f);
        Assert.False(own.m_isCollisionSP);
    }

    private void Count(S2CFightShipCollide answer) => reports++;

    private void Run(float seconds)
    {
        for (var frames = (int)(seconds * 30); frames > 0; frames--)
        {
            foreach (var (ship, place) in places)
            {
                ship.RootTran!.SetPositionAndRotation(place, Quaternion.Identity);
            }

            battle.RunFrames();
        }
    }
}
