/*
 * Runs duels on one shared rig and compares their complete texts: equal seeds must repeat them and
 * another seed must change them.
 */
using FleetClient.Testing;

namespace FleetClient.Tests.Battles;

public sealed class DuelTests
{
    [Fact]
    public void SameSeedRepeatsTheDuel()
    {
        using var rig = new BattleRig();
        var first = Fight(rig, seed: 5);
        Assert.EndsWith("of 900", first.TrimEnd());
        Assert.Equal(first, Fight(rig, seed: 5));
        Assert.NotEqual(first, Fight(rig, seed: 6));
    }

    private static string Fight(BattleRig rig, int seed)
    {
        var text = new StringWriter();
        // The callback lets the duel advance the host by one frame of the requested length.
        using var duel = new Duel((2001, 2001), seed, BattleRig.Me, text, seconds => rig.Host.RunFrames(1, seconds));
        Assert.NotNull(duel.Run());
        return text.ToString();
    }
}
