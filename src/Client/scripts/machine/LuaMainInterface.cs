namespace FleetClient;

/// <summary>
/// The main Lua object, the global table "Main". Init runs once, Update and LateUpdate every frame, Destroy once at the
/// end.
/// </summary>
[ScriptPort]
public interface LuaMainInterface
{
    void Init();

    void Update();

    void LateUpdate();

    void Destroy();
}
