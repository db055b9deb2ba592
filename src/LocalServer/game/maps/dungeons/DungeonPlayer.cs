using PB;

namespace FleetClient.LocalServer;

/// <summary>State and rewards of one player in a dungeon run.</summary>
internal sealed class DungeonPlayer
{
    public long AccountId;
    public string? Name;

    /// <summary>Why the run ended for the player; 0 while still playing.</summary>
    public DungeonOverReason Over;
    public int Coins;

    /// <summary>Cargo that was brought home: the item id of each piece.</summary>
    public List<int> Goods = [];

    /// <summary>Rewards for destroyed guards.</summary>
    public List<AwardItem> Awards = [];

    /// <summary>Final state of each fleet that was sent out, such as its remaining hit points.</summary>
    public List<FleetSettleStatus> Fleets = [];
    public bool IsPaid;

    /// <summary>Whether the campaign that the run belongs to has saved the player's result.</summary>
    public bool IsConcluded;
}
