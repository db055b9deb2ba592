namespace FleetClient;

/// <summary>The parent of what is left of ships that break up.</summary>
public sealed class DSPAHFManager : MapRootManager<DSPAHFManager>;
