namespace FleetClient;

/// <summary>Holds what shows the paths of ships.</summary>
public sealed class SPMovePathHintManager : HintRootManager<SPMovePathHintManager>;
