namespace FleetClient;

/// <summary>Component on the root object of a scene that adapts the scene to the player's quality level.</summary>
public interface ISceneQuality
{
    void ModifySceneByQuality(int sceneType);

    /// <summary>Applies only the effect settings of the main camera, such as bloom.</summary>
    void SetSceneCamera();
}
