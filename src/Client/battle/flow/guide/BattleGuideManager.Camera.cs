using System.Numerics;

namespace FleetClient;

// Camera control for tutorials. These methods also stop the camera from following a ship.
public sealed partial class BattleGuideManager
{
    private readonly List<Vector3> aimedPositions = [];

    /// <summary>
    /// True after the player has moved, rotated or zoomed the camera, until the next order or tap on an own ship.
    /// </summary>
    public bool IsCameraHeld
    {
        get => BattleCameraManager.Instance.IsPlayerControlled;
        set => BattleCameraManager.Instance.IsPlayerControlled = value;
    }

    /// <summary>True while the camera follows the selected ship.</summary>
    public bool IsCameraFollowing => BattleCameraManager.Instance.IsFollowing;

    /// <summary>Positions at which the selected ships aim devices, see <see cref="Spaceship.AimedPosition"/>.</summary>
    public List<Vector3> GetAimedPositions()
    {
        aimedPositions.Clear();
        foreach (var ship in SPSelectManager.Instance.GetSelectedSPs())
        {
            if (ship.AimedPosition is { } position)
            {
                aimedPositions.Add(position);
            }
        }

        return aimedPositions;
    }

    /// <summary>Converts a world position to UI units.</summary>
    public Vector2 WorldToUILocalPoint(Vector3 worldPos) =>
        m_uiRootRect is { } rect ? BattleMathf.WorldToLocalPointInRectangle(rect, worldPos) : default;

    public Vector2 GetEnemyRectByShipId(int shipId) => GetScreenPosition(FindEnemyShip(shipId));

    public Vector2 GetPlayerRectByShipId(int shipId) => GetScreenPosition(FindOwnShip(shipId));

    public void SetCameraFocusBySpId(int shipId, bool isPlayer) => With(
        isPlayer ? FindOwnShip(shipId) : FindEnemyShip(shipId),
        static ship => BattleCameraManager.Instance.SetFocusPoint(ship.Position));

    public void SetCameraFocusByWorldPos(Vector3 worldPos) => GetFreeCamera().SetFocusPoint(worldPos, isByScript: true);

    /// <summary>Moves the camera along a path around an enemy ship.</summary>
    public void BattleCameraTween(int shipId, string resName) => With(
        FindEnemyShip(shipId), ship => GetFreeCamera().ChangeExcuteCPState(ship.RootTran!, resName, ReturnCameraToPlayer));

    /// <summary>Locks camera movement, rotation or zoom for the player. Takes bits of BattleCameraLockEnum.</summary>
    public void BattleCamaerLockState(int lockEnum) =>
        GetFreeCamera().SetCameraLockState((BattleCameraLockEnum)lockEnum);

    public void BattleCameraLerpToZoom(float zoom) => BattleCameraManager.Instance.LerpCameraToZoom(zoom);

    /// <summary>
    /// Zooms without sudden changes of speed, even if the target changes on the way. Stops when the player moves the camera.
    /// </summary>
    public void BattleCameraGlideToZoom(float zoom) => BattleCameraManager.Instance.GlideCameraToZoom(zoom);

    public void BattleCameraLerpToRotateY(float y) => BattleCameraManager.Instance.LerpCameraToRotate(y);

    /// <summary>Circles a projectile of a ship with the camera.</summary>
    public void ChangeEncircleTargetBullet(int shipId, int deviceId) =>
        GetFreeCamera().ChangeEncircleTargetBullet(shipId, deviceId, ReturnCameraToPlayer);

    /// <summary>Moves the camera in front of a ship and looks at it.</summary>
    /// <param name="iMe">Unused.</param>
    public void CameraLookTarget(int shipId, bool iMe)
    {
        if ((FindOwnShip(shipId) ?? FindEnemyShip(shipId)) is { } ship)
        {
            GetFreeCamera().ChangeFocusTargetState(ship);
        }
        else
        {
            Logger.LogErrorUnlimited($"Battle Guide Camera Look Target : sp == null : spId({shipId})");
        }
    }

    public void MoveCamera(Vector3 offset) => GetFreeCamera().MoveCamera(offset);

    private static BattleCameraManager GetFreeCamera()
    {
        BattleCameraManager.Instance.SetIsFollowSP(false);
        return BattleCameraManager.Instance;
    }

    private static void ReturnCameraToPlayer() => GetFreeCamera().ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);

    private Vector2 GetScreenPosition(Spaceship? ship) => ship is null ? default : WorldToUILocalPoint(ship.Position);
}
