using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>
/// Entry point of the client. Shows the splash screen, asks the login proxy for servers, updates the content and then
/// creates the main object, which runs everything else. Errors are shown to the player in a message box. Loading the first
/// scene again restarts the client: the new instance replaces the old one. Main thread only.
/// </summary>
public sealed partial class MainLoader : Component, IFrameUpdate, IApplicationEvents
{
    private const int FrameRate = 60;

    private static MainLoader? instance;

    [Authored]
    public EAppEnv AppEnv = EAppEnv.test;

    [Authored]
    public bool isNeedSplash = true;

    /// <summary>Overrides the URL of the login proxy. Empty for the default.</summary>
    [Authored]
    public string customProxyUrl = "";

    /// <summary>Secret that signs requests to the login proxy. Never log it.</summary>
    [Authored]
    private string loginKey = "";

    /// <summary>
    /// Optional developer tool that the first scene may contain, shown on top of everything. The game's own scene has none.
    /// </summary>
    [Authored]
    public SceneObject? developerInspector;

    private SplashComponent? splashComponent;
    private SceneObject? coolLaunchPanel;
    private SceneObject? uiRoot;
    private SceneObject? loginSceneRoot;
    private SceneObject? uiWaitingObj;
    private UICheckHotupdate? UICheckHotupdateCs;

    /// <summary>The running instance. Null before it is created and after it is destroyed.</summary>
    public static MainLoader? Instance => Exists(instance) ? instance : null;

    /// <summary>
    /// Set this before the engine starts. <see cref="LaunchSettings.ShowsSplash"/> becomes false after the splash screen
    /// was shown.
    /// </summary>
    public static LaunchSettings Launch { get; set; } = new();

    /// <summary>True if players log in through the publisher's platform instead of with account and password.</summary>
    public bool IsEnableQuorvexSDK { get; set; }

    /// <summary>Secret for signing requests, shared with the server. Never log it.</summary>
    internal string LoginKey => loginKey;

    /// <summary>Set to false by the button "report" in the settings. Nothing in C# reads it.</summary>
    public bool IsCloseDebugger { get; set; }

    public bool IsApplicationQuit { get; private set; }

    /// <summary>Parent of the message boxes and panels shown during startup.</summary>
    public SceneObject? UIRoot => uiRoot;

    /// <summary>Preloads assets and JSON types on background threads while the window opens.</summary>
    public static void Preload(string packageFolder)
    {
        ApplicationAssets.Prepare(packageFolder, Scenes.FirstScene, $"Login/{loginSceneNames[0]}");
        Task.Run(static () =>
        {
            Orv.JsonHelper.Prepare(
                typeof(LocalTextData[]), typeof(LoginRequestHttpDataFormat), typeof(C2SLoginProxyData),
                typeof(LoginResponseHttpDataFormat<S2CLoginProxyData>), typeof(BuildVersions), typeof(Manifest));
            Orv.CodeLoader.Prepare();
        });
    }

    /// <summary>Loads an asset synchronously. Returns null and logs an error if that fails.</summary>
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

    /// <summary>Lets a mobile device turn the picture between the two landscape orientations.</summary>
    public void SetScreenOrientation() =>
        ScreenOptions.Orientations = ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;

    public void SetScreenNeverSleep() => ScreenOptions.KeepsScreenOn = true;

    public void ToggleDeveloperInspector() => developerInspector?.Active = !developerInspector.Active;

    /// <summary>Quits the application when the back key of Android is pressed during startup. Has no effect later.</summary>
    public void FrameUpdate()
    {
        if (!isMainObjectCreated && OperatingSystem.IsAndroid() && Input.WasPressed(Key.Escape))
        {
            EngineLog.Info("press escape");
            QuorvexSdk.Instance.Quit(hasDialog: false, "", _ =>
            {
                EngineLog.Info("quorvex quit game");
                QuitGame();
            });
        }
    }

    void IApplicationEvents.OnPause(bool isPaused)
    {
    }

    void IApplicationEvents.OnFocus(bool isFocused)
    {
    }

    void IApplicationEvents.OnQuit() => IsApplicationQuit = true;

    protected override void OnCreated()
    {
        IsEnableQuorvexSDK = true;
        Orv.GlobalDefine.IsEnableQuorvexSDK = Launch.UsesPlatform;
        SetUpdatesPerFrame(1);
        ApplyLanguage();
        IsApplicationQuit = false;
        isNeedSplash &= Launch.ShowsSplash;
        XmlSetting.Instance.m_isStartGuide = Launch.ShowsTutorial;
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

    /// <summary>Applies the language of the launch options, which overrides that of the build settings.</summary>
    private static void ApplyLanguage()
    {
        XmlSetting.Instance.Language = Launch.Language ?? XmlSetting.Instance.Language;
        PlayerLanguage.Apply();
    }

    /// <summary>Runs several updates per rendered frame, to shorten the startup.</summary>
    /// <param name="updatesPerFrame">Number of updates per rendered frame. Also multiplies the frame rate.</param>
    private static void SetUpdatesPerFrame(int updatesPerFrame) =>
        (App.TargetFrameRate, ScreenOptions.DrawInterval) = (FrameRate * updatesPerFrame, updatesPerFrame);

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

    /// <summary>
    /// Instantiates a template shipped with the application. Returns null and logs an error if it is missing.
    /// </summary>
    private static SceneObject? Create(string name, SceneObject? parent) =>
        ApplicationAssets.Load<SceneObject>(name) is { } template
            ? SceneObject.Instantiate(template, parent?.Transform)
            : null;
}
