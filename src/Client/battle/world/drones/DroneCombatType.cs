namespace Orv;

/// <summary>Fighting behaviour of a drone, from its table row.</summary>
public enum DroneCombatType { None = 0, MoveAround = 1, KeepDis = 2, FixedPoint = 3, Cooperate = 4, Bombing = 5 }
