namespace FleetClient.LocalServer;

/// <summary>Saved state of a war. Its galaxies are saved separately.</summary>
internal sealed class LegionRecord
{
    /// <summary>Id of the war. Increases with each war; 0 before the first one.</summary>
    public long Id;
    public bool IsUnderWay;

    /// <summary>Start and end, in seconds of server time. The end is 0 if there is no time limit.</summary>
    public int BeginTime;
    public int EndTime;

    /// <summary>Galaxy where players' fleets start.</summary>
    public int BornId;
    public List<int> OpenAreas = [];
    public List<LegionPlayer> Players = [];

    /// <summary>Fleets that are flying between galaxies.</summary>
    public List<MapFleet> Travellers = [];

    /// <summary>Orders to follow on arrival, by entity id of the fleet.</summary>
    public Dictionary<int, FleetArrivalOrder> Plans = [];

    /// <summary>
    /// Galaxies that the enemy attacks or will try to recapture, with the server time in seconds of the next attack.
    /// </summary>
    public Dictionary<int, int> Lost = [];

    /// <summary>Server time in seconds of the next attack on another galaxy.</summary>
    public int RaidTime;

    /// <summary>Whether the players have lost their last galaxy. The next raid then ends the war.</summary>
    public bool IsLastStand;

    /// <summary>Earliest start of the next war, in seconds of server time. Set at the end of this one.</summary>
    public int NextTime;

    /// <summary>Victories in earlier wars, minus defeats. The enemy's strength depends on it.</summary>
    public int Victories;

    /// <summary>Uncollected rewards of this war and earlier ones.</summary>
    public List<LegionReward> Unpaid = [];
    public long LastPayment;
}
