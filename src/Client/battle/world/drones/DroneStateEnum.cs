namespace Orv;

/// <summary>Alive: launched. TimeOut: returning. None: in its ship. The scene's enum has the same values.</summary>
public enum DroneStateEnum { None = 0, Alive = 1, Exploding = 2, TimeOut = 3, Dead = 4 }
