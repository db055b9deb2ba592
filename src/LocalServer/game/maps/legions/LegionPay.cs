using PB;

namespace FleetClient.LocalServer;

/// <summary>A player's rewards for a finished war, until they are collected.</summary>
internal sealed class LegionPay
{
    /// <summary>Payment id. Payments with an id that the player already got are skipped.</summary>
    public long Id;
    public long AccountId;
    public LegionVerdict Verdict;

    /// <summary>The rewards in the message that shows them to the player. Both kinds of war use this message.</summary>
    public S2CLDSettle Settled = new();
}
