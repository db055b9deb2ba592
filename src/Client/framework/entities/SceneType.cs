namespace Orv;

/// <summary>Kind of a scene. The client creates the process scene, battle zones and sample maps.</summary>
public enum SceneType
{
    Process = 0,
    Manager = 1,
    Realm = 2,
    Gate = 3,
    Http = 4,
    Location = 5,
    Map = 6,
    Client = 30,
    Zone = 31,
    Login = 32,
    Robot = 33,
    Current = 34,
}
