namespace FleetClient;

/// <summary>Parent object for displayed paths.</summary>
public sealed class SPMovePathHintManager : HintRootManager<SPMovePathHintManager>;
