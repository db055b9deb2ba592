namespace FleetClient;

/// <summary>Holds what ships show on the field that stays where it is.</summary>
public sealed class SPAuxiliaryHintNFManager : HintRootManager<SPAuxiliaryHintNFManager>;
