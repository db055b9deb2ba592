using FleetClient.LocalServer;
using FleetClient.Tests.Boot;

namespace FleetClient.Tests.Battles;

public sealed class SeededBattleTests
{
    /// <summary>Battles use things again that others have used, and one with drones uses most of them.</summary>
    [Fact]
    public void ABattleIsTheSameAfterAnotherOne()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var first = trial.Fight(10013, 8);
        trial.Fight(10002, 7);
        Assert.Equal(first, trial.Fight(10013, 8));
    }

    [Fact]
    public void CaptainsSkillsAreShownWhenTheyCount()
    {
        using var trial = new SeededBattle(SampleContent.Package);
        var told = new List<string>();
        void Tell(int ship, string skill) => told.Add(skill);
        BattleEvents.CaptainSkill.Listen(Tell);
        trial.Fight(10001, 7);
        BattleEvents.CaptainSkill.Listen(Tell, isAdd: false);

        Assert.Contains("精准齐射", told);
        Assert.InRange(told.Count, 1, 6); // not with every hit
    }
}
