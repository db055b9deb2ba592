namespace FleetClient;

/// <summary>What a note at the edge of the screen tells.</summary>
public enum BattleNoteTypeEnum { Defeat = 0, NewEnemy = 1, Support = 2 }
