namespace FleetClient;

/// <summary>Parent of effects that follow fleets but don't rotate with them.</summary>
public sealed class DFAHFManager : MapRootManager<DFAHFManager>;
