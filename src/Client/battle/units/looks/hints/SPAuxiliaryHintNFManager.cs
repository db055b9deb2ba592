namespace FleetClient;

/// <summary>Parent object for indicators that don't move with ships.</summary>
public sealed class SPAuxiliaryHintNFManager : HintRootManager<SPAuxiliaryHintNFManager>;
