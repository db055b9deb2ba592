namespace FleetClient;

/// <summary>Holds what is shown around ships and goes along with them.</summary>
public sealed class SPAuxiliaryHintManager : HintRootManager<SPAuxiliaryHintManager>;
