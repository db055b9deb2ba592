/*
 * Carries the data of scene, login, loading, ping and message events to handlers, as structs
 * because AEvent and AEventAsync accept nothing else.
 */
namespace Orv.EventType;

public struct SceneChangeStart
{
    public Scene zoneScene;
}

public struct SceneChangeFinish
{
    public Scene zoneScene;
    public Scene currentScene;
}

public struct LoginFinish
{
    public Scene zoneScene;
}

public struct LoadingBegin
{
    public Scene scene;
}

public struct LoadingFinish
{
    public Scene scene;
}

public struct EnterMapFinish
{
    public Scene zoneScene;
}

public struct PingChange
{
    public Scene zoneScene;
    public long ping;
}

/// <summary>Raised for a message from the game server that the battle handles.</summary>
public struct MessageDispatch
{
    public int protoId;
    /// <summary>
    /// Copying the struct copies only the reference, so handlers share this array.
    /// </summary>
    public byte[] bytes;
}
