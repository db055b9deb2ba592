namespace FleetClient;

/// <summary>Base class for the destruction of a unit.</summary>
public abstract class DemolitionComp;
