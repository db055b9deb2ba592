namespace FleetClient;

/// <summary>Pointer event on a button.</summary>
public enum FingerStateEnum { OnUp = 0, OnDown = 1, OnDrag = 2 }

public enum BattleNoteTypeEnum { Defeat = 0, NewEnemy = 1, Support = 2 }

/// <summary>Display style of a damage number.</summary>
public enum DamageMsgEffectEnum { AreaRangeScale = 0, AreaRange = 1, MainArtillery = 2, Common = 3, StateText = 4 }

/// <summary>Text shown instead of a damage number.</summary>
public enum DamageMsgStateTextEnum { None = 0, Evade = 1, Immune = 2, UnWeapon = 3, InWeapon = 4, Fire = 5 }

/// <summary>Colour of a health bar.</summary>
public enum LifeTypeEnum { MainViewRole = 0, Enemy = 1, Friend = 2, Poisoning = 3 }

/// <summary>Blinking of a buff icon: none, slow or fast.</summary>
public enum BuffDTState { None = 0, DT1 = 1, DT2 = 2 }
