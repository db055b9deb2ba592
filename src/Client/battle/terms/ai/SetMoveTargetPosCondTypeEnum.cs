namespace FleetClient;

/// <summary>Where a ship goes, seen from its target.</summary>
public enum SetMoveTargetPosCondTypeEnum { Normal = 0, TargetFront = 1, TargetBack = 2 }
