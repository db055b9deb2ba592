using PB;

namespace FleetClient.LocalServer;

/// <summary>What one player has won in a run.</summary>
internal sealed class DungeonPlayer
{
    public long AccountId;
    public string? Name;

    /// <summary>How it ended for the player; 0 while he plays.</summary>
    public DungeonOverReason Over;
    public int Coins;

    /// <summary>The goods that are safe at home, the item of each piece.</summary>
    public List<int> Goods = [];

    /// <summary>For beaten guards.</summary>
    public List<AwardItem> Awards = [];

    /// <summary>How the fleets that were out have come home, or that they haven't.</summary>
    public List<FleetSettleStatus> Fleets = [];
    public bool IsPaid;

    /// <summary>Whether the campaign that the run belongs to has kept what came of it.</summary>
    public bool IsConcluded;
}
