namespace FleetClient;

/// <summary>How many ships are selected.</summary>
public enum SPSelectStateEnum { None = 0, Single = 1, Multiple = 2 }

/// <summary>Why a ship is marked.</summary>
public enum SPAuxiliaryHintStateEnum { None = 0, SelectSelfSP = 1, SelectedTargetSP = 2, DragSPSelectedTargetSP = 3 }

/// <summary>Which path of a ship is drawn.</summary>
public enum SPMovePathHintStateEnum { None = 0, CurSPMovePath = 1, SetupingMovePath = 2 }

/// <summary>What shows where a device is aimed.</summary>
public enum STHPointerTypeEnum { None = 0, Target = 1, ExplodeImpactRadius = 2 }
