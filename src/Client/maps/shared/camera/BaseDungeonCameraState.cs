using FleetEngine;

namespace FleetClient;

/// <summary>
/// One way to control the camera of a map. The camera may be found later; then <see cref="SetCamera"/> is called again.
/// </summary>
public abstract class BaseDungeonCameraState
{
    public DungeonCameraStateTypeEnum m_dungeonCameraStateType { get; protected set; }

    /// <summary>Camera of the map. Null until it is found.</summary>
    protected Camera? m_camera { get; private set; }

    /// <inheritdoc cref="m_camera"/>
    protected Transform? m_cameraTran { get; private set; }

    /// <summary>
    /// Initialises the state when a map opens. Subclasses must set their zoom and movement limits before they call this.
    /// </summary>
    public virtual void InitState(Transform? rootTran, Camera? camera) => SetCamera(rootTran, camera);

    /// <summary>Sets the camera, which may be found only after the map was opened.</summary>
    public virtual void SetCamera(Transform? rootTran, Camera? camera) =>
        (m_camera, m_cameraTran) = (camera, camera?.Transform);

    /// <summary>Updates the map's size, which may not be known at the start.</summary>
    public virtual void ReInitMaxRadius()
    {
    }

    public virtual void EnterDCS()
    {
    }

    public virtual void UpdateDCS(float deltaTime)
    {
    }

    /// <summary>Moves the camera. Called every frame, after all objects have moved.</summary>
    public virtual void LateUpdateDCS(float deltaTime)
    {
    }

    public virtual void ExitDCS()
    {
    }

    public virtual void Destroy() =>
        (m_camera, m_cameraTran, m_dungeonCameraStateType) = (null, null, DungeonCameraStateTypeEnum.None);
}
