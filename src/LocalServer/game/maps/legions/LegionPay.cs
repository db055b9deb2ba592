using PB;

namespace FleetClient.LocalServer;

/// <summary>What a player gets for a war that is over, until he has taken it.</summary>
internal sealed class LegionPay
{
    /// <summary>The war.</summary>
    public long Id;
    public long AccountId;
    public bool IsWon;

    /// <summary>Both wars are settled alike.</summary>
    public S2CLDSettle Settled = new();
}
