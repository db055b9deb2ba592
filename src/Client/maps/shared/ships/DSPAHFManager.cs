namespace FleetClient;

/// <summary>Parent of the explosion effects of ships.</summary>
public sealed class DSPAHFManager : MapRootManager<DSPAHFManager>;
