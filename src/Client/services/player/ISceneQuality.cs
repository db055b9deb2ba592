namespace FleetClient;

/// <summary>What stands on a scene's root object and changes the scene with the player's level of quality.</summary>
public interface ISceneQuality
{
    void ModifySceneByQuality(int sceneType);

    /// <summary>Changes the effects of the main camera only.</summary>
    void SetSceneCamera();
}
