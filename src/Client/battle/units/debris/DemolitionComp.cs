namespace FleetClient;

/// <summary>What a unit breaks up with.</summary>
public abstract class DemolitionComp;
