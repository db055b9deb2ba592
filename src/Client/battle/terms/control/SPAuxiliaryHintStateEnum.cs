namespace FleetClient;

/// <summary>Why a ship is marked.</summary>
public enum SPAuxiliaryHintStateEnum { None = 0, SelectSelfSP = 1, SelectedTargetSP = 2, DragSPSelectedTargetSP = 3 }
