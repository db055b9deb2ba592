namespace FleetClient;

/// <summary>The colour of a bar of life.</summary>
public enum LifeTypeEnum { MainViewRole = 0, Enemy = 1, Friend = 2, Poisoning = 3 }
