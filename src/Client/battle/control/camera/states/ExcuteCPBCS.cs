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
    private const float ClearTime = 0.5f;

    private readonly BulletCameraShot bulletCameraShot;
    private CameraPathGroupComp? group;
    private Transform? path;
    private Transform? targetTrans;
    private Action? finished;
    private bool isEntered;

    public ExcuteCPBCS(CameraPlace place)
        : base(place) => bulletCameraShot = new BulletCameraShot(place.Camera, Finish);

    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.ExcuteCP;

    public void Play(Vector3 targetPos, float dir, string cpRes, Action? finished)
    {
        this.finished = finished;
        DropShot();
        if (Load(cpRes) is not { } paths)
        {
            Finish();
            return;
        }

        path = paths.Transform;
        path.SetParentAndReset(Root);
        (path.Position, path.LocalEuler) = (targetPos, new Vector3(0f, dir, 0f));
        paths.Owner.Active = true;
        group = new CameraPathGroupComp(paths);
        group.Play(Camera, Finish);
    }

    /// <summary>Plays a path that moves and turns with the target.</summary>
    public void Play(Transform target, string cpRes, Action? finished)
    {
        Play(target.Position, target.LocalEuler.Y, cpRes, finished);
        targetTrans = path is null ? null : target;
    }

    public void Follow(int shipId, int deviceId, Action? finished)
    {
        this.finished = finished;
        DropShot();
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
        UIEvents.IsBlack.Listen(bulletCameraShot.OnBlack);
        if (!BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            FadeInAndOutPanel.SetSceneToBlack(0f);
        }
    }

    public override void OnUpdate(float deltaTime)
    {
        if (EngineObject.Exists(targetTrans) && EngineObject.Exists(path))
        {
            (path.Position, path.LocalEuler) = (targetTrans.Position, targetTrans.LocalEuler);
        }

        bulletCameraShot.Update(deltaTime);
    }

    public override void OnExit()
    {
        isEntered = false;
        Fingers.TouchBegan -= OnFingerDown;
        UIEvents.IsBlack.Listen(bulletCameraShot.OnBlack, isAdd: false);
        finished = null;
        DropShot();
        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            FadeInAndOutPanel.SetSceneToClear(ClearTime);
        }
    }

    /// <summary>
    /// Also exits an active state: otherwise the screen would stay black after a battle that ends during a fade.
    /// </summary>
    public override void OnDestroy()
    {
        base.OnDestroy();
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
            group?.JumpToEnd();
        }
    }

    private static CameraPathGroupMC? Load(string cpRes)
    {
        var paths = cpRes.Length == 0 ? null
            : BattleResManager.Instance.GetResGOInstanceByRN(cpRes, ResPathTypeEnum.BattleCameraPath);
        if (paths?.GetComponent<CameraPathGroupMC>() is { } found)
        {
            return found;
        }

        EngineObject.Destroy(paths);
        if (cpRes.Length > 0)
        {
            Logger.LogErrorUnlimited($"镜头动画资源加载失败: {cpRes}");
        }

        return null;
    }

    private void Finish()
    {
        var callback = finished;
        finished = null;
        callback?.Invoke();
    }

    private void DropShot()
    {
        bulletCameraShot.Stop();
        group?.Destroy();
        (group, path, targetTrans) = (null, null, null);
    }
}
