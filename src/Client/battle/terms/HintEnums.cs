namespace FleetClient;

/// <summary>Whether no ship, one or several are selected.</summary>
public enum SPSelectStateEnum { None = 0, Single = 1, Multiple = 2 }

/// <summary>Reason why a ship is marked.</summary>
public enum SPAuxiliaryHintStateEnum { None = 0, SelectSelfSP = 1, SelectedTargetSP = 2, DragSPSelectedTargetSP = 3 }

/// <summary>Which path of a ship is displayed.</summary>
public enum SPMovePathHintStateEnum { None = 0, CurSPMovePath = 1, SetupingMovePath = 2 }

/// <summary>Type of a target indicator.</summary>
public enum STHPointerTypeEnum { None = 0, Target = 1, ExplodeImpactRadius = 2 }
