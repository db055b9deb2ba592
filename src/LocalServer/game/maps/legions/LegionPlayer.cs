using PB;

namespace FleetClient.LocalServer;

/// <summary>State and unpaid rewards of one player in a war.</summary>
internal sealed class LegionPlayer
{
    public long AccountId;

    /// <summary>Contribution to the war: points for destroyed guards.</summary>
    public int Devote;

    /// <summary>Rewards that aren't paid yet. All players in the war get some for each destroyed guard.</summary>
    public List<AwardItem> Awards = [];

    /// <summary>Cargo that was brought home and isn't paid yet: the item id of each piece.</summary>
    public List<int> Goods = [];

    /// <summary>Payment id for the rewards and cargo above; 0 until the war is saved with them.</summary>
    public long Payment;

    /// <summary>The fleet that won the latest reward.</summary>
    public int FleetId;

    /// <summary>Destroyed fleets that are being repaired, with the server time in seconds at which each is ready.</summary>
    public Dictionary<int, int> Fallen = [];

    public bool IsOwed => Awards.Count + Goods.Count > 0;
}
