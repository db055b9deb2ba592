namespace FleetClient;

/// <summary>Attributes that only the client calculates and never sends.</summary>
public enum ELocalAttributeType { FinalTeleportValue = 100001, IsSPForbiddenTransition = 100002, MaxTeleportValue = 100003 }
