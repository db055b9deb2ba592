namespace FleetClient;

/// <summary>The parent of what goes with fleets without turning with them.</summary>
public sealed class DFAHFManager : MapRootManager<DFAHFManager>;
