using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The battle camera. One state at a time moves it: player input, a camera path, a focused unit or the end of the battle.
/// Player commands have no effect in the other states. Rotations are in degrees.
/// </summary>
public sealed partial class BattleCameraManager : BaseManager<BattleCameraManager>
{
    private const string CameraName = "BattleCamera";

    /// <summary>Maximum distance of the audio listener from the point that the camera looks at.</summary>
    private const float MaxListenerDistance = 500f;

    private readonly Dictionary<BattleCameraStateTypeEnum, BaseBattleCameraState> m_cameraStateDic = [];
    private readonly List<vorpack.Asset> loadedAssets = [];
    private Camera? m_camera;
    private BaseBattleCameraState? m_cameraState;

    public BattleCameraStateTypeEnum BattleCameraStateType =>
        m_cameraState?.BattleCameraStateType ?? BattleCameraStateTypeEnum.None;

    public Transform? CameraRootTran => m_camera?.Transform;

    public Vector3 Position
    {
        get => CameraRootTran?.Position ?? default;
        set => CameraRootTran?.Position = value;
    }

    /// <summary>
    /// Render texture that the camera draws to in a device preview battle (<c>FightType.DeviceShow</c>). Null in other
    /// battles, which are drawn to the screen.
    /// </summary>
    public RenderTexture? Picture => m_camera?.Target;

    /// <summary>
    /// Fraction of the distance to the middle of the screen by which HUD elements above ships are moved horizontally.
    /// Updated every frame from the camera's pitch.
    /// </summary>
    public float OffsetXRate { get; set; }

    public void Init(Transform? parent)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(nameof(BattleCameraManager), parent);
        m_camera = FindCamera();
        m_camera.CullingMask = Define.LayerBinaryBattle | (1 << Define.LayerIntShield) | Define.LayerBinaryFragment;
        var parameters =
            new CameraParameters(m_rootTran!, m_camera.Transform, CSharpCallLuaPort.Instance.GetBattleCameraShakeParam());
        Add(new ExcuteCPBCS(parameters));
        Add(new PlayerOptBCS(parameters));
        Add(new BattleOverBCS(parameters));
        Add(new FocusTargetBCS(parameters));
        AudioManager.Instance.SetAudioListenerCompParentTran(m_camera.Transform);
        BattleEvents.CameraShakeRequested.Listen(Shake);
        m_isInit = true;
    }

    public override void Update()
    {
        m_cameraState?.OnUpdate(Clock.Delta);

        // The end of the final shot may have left the battle.
        if (m_isInit)
        {
            OffsetXRate = PortableMath.Sin(float.DegreesToRadians(m_camera!.Transform.Euler.X)) * 0.03f;
        }
    }

    public override void LateUpdate()
    {
        if (m_isInit)
        {
            m_cameraState?.OnLateUpdate();

            // At the camera itself, the player would hear nothing of the battle after zooming out.
            var extraDistance = MathF.Max((m_cameraState?.CurZoom ?? 0f) - MaxListenerDistance, 0f);
            AudioManager.Instance.SetListenerOffset(Maths.Forward * extraDistance);
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        BattleEvents.CameraShakeRequested.Listen(Shake, isAdd: false);
        foreach (var state in m_cameraStateDic.Values)
        {
            state.OnDestroy();
        }

        m_cameraStateDic.Clear();
        AudioManager.Instance.ResetAudioListenerCompParentTran();
        DestroyRootGO();
        loadedAssets.ForEach(static asset => asset.ReleaseIfLoaded());
        loadedAssets.Clear();
        (m_camera, m_cameraState, m_isInit) = (null, null, false);
    }

    public bool IsExcuteCPBCS() => m_cameraState is ExcuteCPBCS;

    public void ChangeCameraState(BattleCameraStateTypeEnum state)
    {
        if (!m_isInit || BattleCameraStateType == state)
        {
            return;
        }

        m_cameraState?.OnExit();
        m_cameraState = m_cameraStateDic.GetValueOrDefault(state);
        if (m_cameraState is not null)
        {
            m_cameraState.OnEnter();
            var isFilm = state is BattleCameraStateTypeEnum.ExcuteCP or BattleCameraStateTypeEnum.BattleOver;
            SPManager.Instance.GetAllAliveSPs()?.ForEach(ship => ship.SetFilmed(isFilm));
            BattleEvents.CameraStateChanged.Raise();
        }
    }

    public Vector3 WorldToViewportPoint(Vector3 pos) => m_camera?.WorldToViewport(pos) ?? default;

    public Vector3 WorldToScreenPoint(Vector3 pos) => m_camera?.WorldToScreen(pos) ?? default;

    public Vector3 ScreenToWorldPoint(Vector3 screenPos) => m_camera?.ScreenToWorld(screenPos) ?? default;

    public Ray ScreenPointToRay(Vector2 screenPos) => m_camera?.ScreenToRay(screenPos) ?? default;

    public void SetCameraEnabled(bool enabled) => m_camera?.Enabled = enabled;

    private void Add(BaseBattleCameraState state) => m_cameraStateDic.Add(state.BattleCameraStateType, state);

    private void Shake() => m_cameraState?.Shake();

    /// <summary>Returns the scene's own battle camera if it has one, otherwise creates the default camera.</summary>
    private Camera FindCamera()
    {
        if (SceneObject.Find(CameraName)?.GetComponent<Camera>() is { } sceneCamera)
        {
            sceneCamera.Transform.SetParent(m_rootTran);
            return sceneCamera;
        }

        var cameraObject = BattleResManager.Instance.GetResGOInstanceByRN(CameraName, ResPathTypeEnum.BattleMisc)
            ?? new SceneObject(CameraName);
        cameraObject.Active = true;
        cameraObject.Transform.SetParentAndReset(m_rootTran!);
        var camera = cameraObject.GetComponent<Camera>() ?? cameraObject.AddComponent<Camera>();
        cameraObject.AddComponent<Skybox>().Material = Load<Material>(ResDefine.RNF_Battle_001_Skybox_02_Mat);
        if (BattleRDataManager.Instance.IsInBattleType(PB.FightType.DeviceShow))
        {
            // The preview texture is square: switch off the larger field of view that narrow screens get.
            camera.LeastAspect = 0f;
            SceneModifier.SetCamera(camera); // the dock's scene has no SceneModifier
            camera.Target = Load<RenderTexture>(
                ResHelper.GetResPath(ResPathTypeEnum.RenderTexture, ResDefine.RN_SkillPreview_RenderTexture));
        }

        return camera;
    }

    /// <summary>Loads an asset and keeps it loaded until the battle ends.</summary>
    private T? Load<T>(string path) where T : class
    {
        if (ResManager.Instance.LoadAsset(path, typeof(T)) is not { } asset)
        {
            return null;
        }

        loadedAssets.Add(asset);
        return asset.asset as T;
    }
}
