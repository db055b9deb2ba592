/*
 * Runs one camera shot at a time: either a loaded path that pathPlayer plays or a
 * BulletCameraShot. Play and FollowBullet each store the callback, stop the shot before it and
 * start the new one, and both kinds of shot report their end through Finish. OnEnter hooks up
 * touch and the fade event that drives the bullet shot, and OnExit unhooks them. Leaving the state
 * drops the callback without calling it.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Camera state that plays authored camera paths or watches a shot. Starts with a black screen unless the fight is running.
/// Calls back at once if the path or the ship is missing.
/// </summary>
internal sealed class ExcuteCPBCS : BaseBattleCameraState
{
    private const float FadeFromBlackTime = 0.5f;

    private readonly BulletCameraShot bulletCameraShot;
    private CameraPathGroupComp? pathPlayer;
    private Transform? pathTransform;
    private Transform? followedTransform;
    private Action? onFinished;
    private bool isEntered;

    public ExcuteCPBCS(CameraParameters parameters)
        : base(parameters) => bulletCameraShot = new BulletCameraShot(parameters.Camera, Finish);

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.ExcuteCP;

    public void Play(Vector3 targetPos, float heading, string pathName, Action? onFinished)
    {
        // Overwrites the callback of a shot that is still running, so the replaced shot's caller
        // isn't told.
        this.onFinished = onFinished;
        StopCurrentShot();
        if (Load(pathName) is not { } pathGroup)
        {
            Finish();
            return;
        }

        pathTransform = pathGroup.Transform;
        // Comes before the position and heading are set, because the reset would otherwise undo
        // them.
        pathTransform.SetParentAndReset(Root);
        (pathTransform.Position, pathTransform.LocalEuler) = (targetPos, new Vector3(0f, heading, 0f));
        pathGroup.Owner.Active = true;
        pathPlayer = new CameraPathGroupComp(pathGroup);
        pathPlayer.Play(Camera, Finish);
    }

    /// <summary>Plays a path that moves and turns with the target.</summary>
    public void Play(Transform target, string pathName, Action? onFinished)
    {
        Play(target.Position, target.LocalEuler.Y, pathName, onFinished);
        // Must follow the call above, which clears followedTransform through StopCurrentShot. A
        // null pathTransform means that the path failed to load, so there is nothing to move.
        followedTransform = pathTransform is null ? null : target;
    }

    public void FollowBullet(int shipId, int deviceId, Action? onFinished)
    {
        this.onFinished = onFinished;
        StopCurrentShot();
        if (SPManager.Instance.GetSP(shipId) is { } ship)
        {
            bulletCameraShot.Begin(ship, deviceId);
        }
        else
        {
            Finish();
        }
    }

    public override void OnEnter()
    {
        isEntered = true;
        Fingers.TouchBegan += OnFingerDown;
        // OnBlack moves the bullet shot on to its next phase, so that shot depends on this event
        // while the state is active.
        UIEvents.FadedToBlack.Listen(bulletCameraShot.OnBlack);
        if (!BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            FadeInAndOutPanel.SetSceneToBlack(0f);
        }
    }

    public override void OnUpdate(float deltaTime)
    {
        // Copies the target's full rotation, whereas Play only used its heading. Stops following
        // once either object is gone.
        if (EngineObject.Exists(followedTransform) && EngineObject.Exists(pathTransform))
        {
            (pathTransform.Position, pathTransform.LocalEuler) = (followedTransform.Position, followedTransform.LocalEuler);
        }

        bulletCameraShot.Update(deltaTime);
    }

    public override void OnExit()
    {
        isEntered = false;
        Fingers.TouchBegan -= OnFingerDown;
        UIEvents.FadedToBlack.Listen(bulletCameraShot.OnBlack, isAdd: false);
        // Cleared before the shot is stopped, so that a late Finish finds nothing to call.
        onFinished = null;
        StopCurrentShot();
        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            FadeInAndOutPanel.SetSceneToClear(FadeFromBlackTime);
        }
    }

    /// <summary>
    /// Also exits an active state: otherwise the screen would stay black after a battle that ends during a fade.
    /// </summary>
    public override void OnDestroy()
    {
        base.OnDestroy();
        // Without this check, a state that was already left would run its exit steps a second
        // time.
        if (isEntered)
        {
            OnExit();
        }
    }

    private static bool CanSkip() => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Opening)
        && BattleRDataManager.Instance.GetFightType() is not (FightType.Guide or FightType.Arena);

    private void OnFingerDown(Finger finger)
    {
        if (CanSkip())
        {
            // Only affects paths: pathPlayer is null during a bullet shot.
            pathPlayer?.JumpToEnd();
        }
    }

    private static CameraPathGroupMC? Load(string pathName)
    {
        // An empty name means that no path is wanted, so it returns null without an error in the
        // log.
        var pathObject = pathName.Length == 0 ? null
            : BattleResManager.Instance.GetResGOInstanceByRN(pathName, ResPathTypeEnum.BattleCameraPath);
        if (pathObject?.GetComponent<CameraPathGroupMC>() is { } pathGroup)
        {
            return pathGroup;
        }

        // An instance without the path component is of no use and would otherwise stay in the
        // scene.
        EngineObject.Destroy(pathObject);
        if (pathName.Length > 0)
        {
            Logger.LogErrorUnlimited($"镜头动画资源加载失败: {pathName}");
        }

        return null;
    }

    /// <summary>
    /// Empties the field before the call, so that the callback can start another shot whose own
    /// callback isn't erased afterwards. A second call does nothing.
    /// </summary>
    private void Finish()
    {
        var callback = onFinished;
        onFinished = null;
        callback?.Invoke();
    }

    /// <summary>
    /// Also resets the transforms, since OnUpdate and the following Play overload take a non-null
    /// pathTransform as a sign of a loaded path.
    /// </summary>
    private void StopCurrentShot()
    {
        bulletCameraShot.Stop();
        pathPlayer?.Destroy();
        (pathPlayer, pathTransform, followedTransform) = (null, null, null);
    }
}
