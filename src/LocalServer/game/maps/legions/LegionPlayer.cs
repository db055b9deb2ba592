using PB;

namespace FleetClient.LocalServer;

/// <summary>What a player has done in a war so far.</summary>
internal sealed class LegionPlayer
{
    public long AccountId;

    /// <summary>For beaten guards.</summary>
    public int Devote;

    /// <summary>For beaten guards as well; everybody in the war gets them.</summary>
    public List<AwardItem> Awards = [];

    /// <summary>What his fleets have brought home, the item of each piece.</summary>
    public List<int> Goods = [];

    /// <summary>The fleets that are being repaired, and the second when each is whole again.</summary>
    public Dictionary<int, int> Fallen = [];
}
