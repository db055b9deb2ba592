namespace FleetClient;

/// <summary>The scripts' main object, the global "Main": begun once, run every frame, ended once.</summary>
[ScriptPort]
public interface LuaMainInterface
{
    void Init();

    void Update();

    void LateUpdate();

    void Destroy();
}
