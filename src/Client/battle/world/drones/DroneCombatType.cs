namespace Orv;

/// <summary>How a drone fights, as its row says.</summary>
public enum DroneCombatType { None = 0, MoveAround = 1, KeepDis = 2, FixedPoint = 3, Cooperate = 4, Bombing = 5 }
