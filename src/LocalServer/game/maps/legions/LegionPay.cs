using PB;

namespace FleetClient.LocalServer;

/// <summary>What a player gets for a war that is over, until he has taken it.</summary>
internal sealed class LegionPay
{
    /// <summary>The number of the payment.</summary>
    public long Id;
    public long AccountId;
    public LegionVerdict Verdict;

    /// <summary>Both wars are settled alike.</summary>
    public S2CLDSettle Settled = new();
}
