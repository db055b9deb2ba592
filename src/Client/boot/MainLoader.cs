using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>
/// The first of the client's own code to run. Its start goes from the splash over the login proxy and the update of the
/// content to the main object, which is created below it and runs all else. Whatever fails on the way ends in a box
/// that tells the player. Coming back to the first scene starts over: the new loader ends the old one. Main thread.
/// </summary>
public sealed partial class MainLoader : Component, IFrameUpdate, IApplicationEvents
{
    private const int FrameRate = 60;

    private static MainLoader? instance;

    [Authored]
    public EAppEnv AppEnv = EAppEnv.test;

    [Authored]
    public bool isNeedSplash = true;

    /// <summary>Takes the place of the usual login proxy when it is not empty.</summary>
    [Authored]
    public string customProxyUrl = "";

    /// <summary>Put behind a request before it is signed. Never logged.</summary>
    [Authored]
    private string loginKey = "";

    /// <summary>A first scene may bring a tool for developers along, to be shown over all else. Ours has none.</summary>
    [Authored]
    public SceneObject? developerInspector;

    private SplashComponent? splashComponent;
    private SceneObject? coolLaunchPanel;
    private SceneObject? uiRoot;
    private SceneObject? loginSceneRoot;
    private SceneObject? uiWaitingObj;
    private UICheckHotupdate? UICheckHotupdateCs;

    /// <summary>The running loader; none before the first and after the last.</summary>
    public static MainLoader? Instance => Exists(instance) ? instance : null;

    /// <summary>Set before the engine starts. The splash is struck out once it has been shown.</summary>
    public static LaunchSettings Launch { get; set; } = new();

    /// <summary>Whether the publisher's platform is in use.</summary>
    public bool IsEnableQuorvexSDK { get; set; }

    /// <summary>Both ends sign requests with it. A secret: never logged.</summary>
    internal string LoginKey => loginKey;

    /// <summary>Set by others, for others.</summary>
    public bool IsCloseDebugger { get; set; }

    public bool IsApplicationQuit { get; private set; }

    /// <summary>What boxes and panels of the start are shown on.</summary>
    public SceneObject? UIRoot => uiRoot;

    /// <summary>Does on other threads what the start would wait for later, while the window opens.</summary>
    public static void ReadAhead(string package)
    {
        CarriedAssets.Prepare(package, Scenes.FirstScene, $"Login/{LoginScenes[0]}");
        Task.Run(static () =>
        {
            Orv.JsonHelper.Prepare(
                typeof(LocalTextData[]), typeof(LoginRequestHttpDataFormat), typeof(C2SLoginProxyData),
                typeof(LoginResponseHttpDataFormat<S2CLoginProxyData>), typeof(BuildVersions), typeof(Manifest));
            Orv.CodeLoader.Prepare();
        });
    }

    /// <summary>An asset of the content, loaded within the call; none, with a line in the log, if that fails.</summary>
    public T? LoadAsset<T>(string path)
        where T : EngineObject
    {
        try
        {
            return vorpack.Asset.Load(path, typeof(T))?.asset as T;
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return null;
        }
    }

    public void QuitGame() => App.Quit();

    /// <summary>Either way up, but always wide.</summary>
    public void SetScreenOrientation() =>
        ScreenOptions.Orientations = ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;

    public void SetScreenNeverSleep() => ScreenOptions.NeverSleeps = true;

    public void ToggleDeveloperInspector() => developerInspector?.Active = !developerInspector.Active;

    /// <summary>The back key leaves the start, and does nothing later.</summary>
    public void FrameUpdate()
    {
        if (!isHandedOver && Input.WentDown(Key.Escape))
        {
            EngineLog.Info("press escape");
            QuorvexSdk.Instance.Quit(hasDialog: false, "", _ =>
            {
                EngineLog.Info("quorvex quit game");
                QuitGame();
            });
        }
    }

    void IApplicationEvents.OnPause(bool paused)
    {
    }

    void IApplicationEvents.OnFocus(bool focused)
    {
    }

    void IApplicationEvents.OnQuit() => IsApplicationQuit = true;

    protected override void OnCreated()
    {
        IsEnableQuorvexSDK = true;
        Orv.GlobalDefine.IsEnableQuorvexSDK = Launch.UsesPlatform;
        SetHaste(1);
        TakeLanguage();
        IsApplicationQuit = false;
        isNeedSplash &= Launch.ShowsSplash;
        XmlSetting.Instance.m_isStartGuide = Launch.GuidesPlayers;
        if (Launch.ProxyUrl is { } proxyUrl)
        {
            (LoginProxyDefine.ProxyServerUrl, customProxyUrl) = (proxyUrl, "");
        }

        loginKey = Launch.LoginKey ?? loginKey;

        uiRoot = FindChild(Owner, "UIRoot");
        coolLaunchPanel = FindChild(uiRoot, "CoolLaunch");
        splashComponent = FindChild(uiRoot, "LaunchSplash")?.GetComponent<SplashComponent>();
        PlayerPrefsUtil.SetInt(PPDefine.PP_Test_Version, 0);
        splashComponent?.Owner.Active = isNeedSplash;
    }

    /// <summary>Where the game runs decides, not where it was built.</summary>
    private static void TakeLanguage()
    {
        XmlSetting.Instance.Language = Launch.Language ?? XmlSetting.Instance.Language;
        PlayersLanguage.Apply();
    }

    /// <param name="frames">Frames for each that is drawn.</param>
    private static void SetHaste(int frames) =>
        (App.TargetFrameRate, ScreenOptions.DrawEvery) = (FrameRate * frames, frames);

    protected override void OnStarted()
    {
        Owner.KeepAcrossScenes();
        LocalTextConfig.Init();
        StopWatchHelper.Init();
        StartRoutine(StartAsync());
    }

    protected override void OnDestroyed()
    {
        StopWatchHelper.Destroy();
        ProfilerHelper.Dispose();
        AudioManagerML.Instance.Destroy();
        (uiRoot, coolLaunchPanel) = (null, null);
    }

    private static SceneObject? FindChild(SceneObject? parent, string name)
    {
        var child = parent?.Transform.Find(name)?.Owner;
        if (child is null)
        {
            EngineLog.Error($"({parent?.Name}) can not find ({name})");
        }

        return child;
    }

    /// <summary>Makes an object that the application carries; none, with a line in the log, without one.</summary>
    private static SceneObject? Create(string name, SceneObject? parent) =>
        CarriedAssets.Load<SceneObject>(name) is { } template
            ? SceneObject.Instantiate(template, parent?.Transform)
            : null;
}
