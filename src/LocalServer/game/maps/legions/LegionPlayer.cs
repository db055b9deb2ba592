using PB;

namespace FleetClient.LocalServer;

/// <summary>What a player has done in a war so far.</summary>
internal sealed class LegionPlayer
{
    public long AccountId;

    /// <summary>For beaten guards.</summary>
    public int Devote;

    /// <summary>What he has won and isn't paid for yet. Everybody in the war gets something for a beaten guard.</summary>
    public List<AwardItem> Awards = [];

    /// <summary>What his fleets have brought home and he isn't paid for yet, the item of each piece.</summary>
    public List<int> Goods = [];

    /// <summary>The number of the payment for all that; 0 before it is kept that there will be one.</summary>
    public long Payment;

    /// <summary>The fleet that has won something last.</summary>
    public int FleetId;

    /// <summary>The fleets that are being repaired, and the second when each is whole again.</summary>
    public Dictionary<int, int> Fallen = [];

    public bool IsOwed => Awards.Count + Goods.Count > 0;
}
