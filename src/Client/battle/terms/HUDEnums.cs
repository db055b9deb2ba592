namespace FleetClient;

/// <summary>What a finger does on a button.</summary>
public enum FingerStateEnum { OnUp = 0, OnDown = 1, OnDrag = 2 }

/// <summary>What a note at the edge of the screen tells.</summary>
public enum BattleNoteTypeEnum { Defeat = 0, NewEnemy = 1, Support = 2 }

/// <summary>How a damage number looks.</summary>
public enum DamageMsgEffectEnum { AreaRangeScale = 0, AreaRange = 1, MainArtillery = 2, Common = 3, StateText = 4 }

/// <summary>A word in the place of a damage number.</summary>
public enum DamageMsgStateTextEnum { None = 0, Evade = 1, Immune = 2, UnWeapon = 3, InWeapon = 4, Fire = 5 }

/// <summary>The colour of a bar of life.</summary>
public enum LifeTypeEnum { MainViewRole = 0, Enemy = 1, Friend = 2, Poisoning = 3 }

/// <summary>How the icon of a buff blinks: not at all, slowly, or in a hurry.</summary>
public enum BuffDTState { None = 0, DT1 = 1, DT2 = 2 }
