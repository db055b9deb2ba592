using PB;

namespace FleetClient.LocalServer;

/// <summary>A player's rewards for a finished war, until they are collected.</summary>
internal sealed class LegionReward
{
    /// <summary>Payment id. Payments with an id that the player already got are skipped.</summary>
    public long Id;
    public long AccountId;
    public LegionWarResult Verdict;

    /// <summary>The rewards in the message that shows them to the player. Both kinds of war use this message.</summary>
    public S2CLDSettle Settled = new();

    /// <summary>
    /// How many of the legion's rewards are sent as legionRankRewards. The client derives the result of the war from that: all
    /// after a victory, none after a defeat, and some after a draw.
    /// </summary>
    public int RankedRewards => Verdict switch
    {
        LegionWarResult.Victory => Settled.legionRewards.Count,
        LegionWarResult.Draw => 1,
        _ => 0,
    };
}
