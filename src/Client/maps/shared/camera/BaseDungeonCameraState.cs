using FleetEngine;

namespace FleetClient;

/// <summary>A way to move the camera of a map. There may be no camera yet; it is told when there is one.</summary>
public abstract class BaseDungeonCameraState
{
    public DungeonCameraStateTypeEnum m_dungeonCameraStateType { get; protected set; }

    /// <summary>Null until the camera is found.</summary>
    protected Camera? m_camera { get; private set; }

    /// <inheritdoc cref="m_camera"/>
    protected Transform? m_cameraTran { get; private set; }

    /// <summary>Heirs write their settings before they call this.</summary>
    public virtual void InitState(Transform? rootTran, Camera? camera) => SetCamera(rootTran, camera);

    /// <summary>Takes a camera that was found later than the map began.</summary>
    public virtual void SetCamera(Transform? rootTran, Camera? camera) =>
        (m_camera, m_cameraTran) = (camera, camera?.Transform);

    /// <summary>Takes the size of a map anew that was not known before.</summary>
    public virtual void ReInitMaxRadius()
    {
    }

    public virtual void EnterDCS()
    {
    }

    public virtual void UpdateDCS(float deltaTime)
    {
    }

    /// <summary>When all that moves has moved.</summary>
    public virtual void LateUpdateDCS(float deltaTime)
    {
    }

    public virtual void ExitDCS()
    {
    }

    public virtual void Destroy() =>
        (m_camera, m_cameraTran, m_dungeonCameraStateType) = (null, null, DungeonCameraStateTypeEnum.None);
}
