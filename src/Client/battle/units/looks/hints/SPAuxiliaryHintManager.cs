namespace FleetClient;

/// <summary>Parent object for indicators that move with ships.</summary>
public sealed class SPAuxiliaryHintManager : HintRootManager<SPAuxiliaryHintManager>;
