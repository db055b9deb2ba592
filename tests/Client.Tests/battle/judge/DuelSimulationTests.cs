/*
 * Checks that a simulated duel depends on its seed alone, by comparing the full text reports of
 * several runs.
 */
using FleetClient.Testing;

namespace FleetClient.Tests.Battles;

public sealed class DuelSimulationTests
{
    [Fact]
    public void SameSeedRepeatsTheDuel()
    {
        using var rig = new BattleRig();
        var firstReport = RunDuel(rig, seed: 5);
        Assert.Matches(@" wins with \d+ of \d+\s*$", firstReport);
        // The runs share one rig, so equal reports also show that the first duel left nothing
        // behind that changes the next.
        Assert.Equal(firstReport, RunDuel(rig, seed: 5));
        Assert.NotEqual(firstReport, RunDuel(rig, seed: 6));
    }

    private static string RunDuel(BattleRig rig, int seed)
    {
        var reportWriter = new StringWriter();
        using var duel =
            new DuelSimulation(
                (2001, 2001), seed, BattleRig.LocalPlayerId, reportWriter, seconds => rig.Host.RunFrames(1, seconds));
        Assert.NotNull(duel.Run());
        return reportWriter.ToString();
    }
}
