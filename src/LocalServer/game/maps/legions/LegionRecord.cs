namespace FleetClient.LocalServer;

/// <summary>A war, as it is kept. Its galaxies are kept on their own.</summary>
internal sealed class LegionRecord
{
    /// <summary>Later wars have higher numbers; 0 before the first.</summary>
    public long Id;
    public bool IsUnderWay;

    /// <summary>Seconds of the server's clock; without an end 0.</summary>
    public int BeginTime;
    public int EndTime;

    /// <summary>Where fleets come from.</summary>
    public int BornId;
    public List<int> OpenAreas = [];
    public List<LegionPlayer> Players = [];

    /// <summary>The fleets between galaxies.</summary>
    public List<MapFleet> Travellers = [];

    /// <summary>By the numbers of the fleets that are on their way, or about to be.</summary>
    public Dictionary<int, LegionPlan> Plans = [];

    /// <summary>The galaxies that the enemy comes back for, and the second when he does.</summary>
    public Dictionary<int, int> Lost = [];

    /// <summary>For this war and those before.</summary>
    public List<LegionPay> Unpaid = [];
    public long LastPayment;
}
