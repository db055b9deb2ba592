namespace Orv;

/// <summary>Alive on its way out, TimeOut on its way home, None in its ship. The scene has the same numbers.</summary>
public enum DroneStateEnum { None = 0, Alive = 1, Exploding = 2, TimeOut = 3, Dead = 4 }
