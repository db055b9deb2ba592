namespace FleetClient;

/// <summary>Who commands a unit.</summary>
public enum RoleTypeEnum { None = 0, MainViewRole = 1, Cpu = 2, OtherPlayer = 3 }
