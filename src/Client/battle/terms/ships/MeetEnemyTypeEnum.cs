namespace FleetClient;

/// <summary>On which side a ship passes its target.</summary>
public enum MeetEnemyTypeEnum { None = 0, Forward = 1, Left = 2, Right = 3 }
