using System.Collections;
using FleetEngine;

namespace FleetClient;

// Startup steps from the first frame to the reply of the login proxy.
public sealed partial class MainLoader
{
    /// <summary>Scenes by quality level, from low to high. Each contains everything of the previous one.</summary>
    private static readonly string[] loginSceneNames =
        ["Login_002_FX_01_Pre_Low", "Login_002_FX_01_Pre_Mid", "Login_002_FX_01_Pre_High"];

    private IEnumerator StartAsync()
    {
        if (Exists(instance) && instance != this)
        {
            // Destroy it immediately: its cleanup would otherwise remove what this instance sets up next.
            DestroyNow(instance.Owner);
            instance = null;
            yield return Wait.EndOfFrame;
        }

        instance = this;
        InitializeLaunch();
        if (!TryLoadSettings())
        {
            ShowEnd(LocalTextDefine.GetVersionExcCheckNetwork, LocalTextConfig.GetText(LocalTextDefine.QuitGame));
            yield break;
        }

        SetScreenOrientation();
        SetScreenNeverSleep();
        if (isNeedSplash && splashComponent is not null)
        {
            while (!splashComponent.splashComplete)
            {
                yield return null; // the end of the frame would be too late: the title scene would flash up
            }

            Launch = Launch with { ShowsSplash = false };
        }

        DestroyNow(splashComponent?.Owner);
        splashComponent = null;
        StartRoutine(SpeedUpStartup());
        coolLaunchPanel?.Active = true;
        InitLoginAudio();
        AudioManagerML.Instance.Init(Transform);
        uiWaitingObj = Create("Art/UI/WaitingPanel", uiRoot);
        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.RequestProxyServer);
        var proxyWait = new ProxyResponseWait();
        StartRoutine(LoginProxy(proxyWait));
        yield return proxyWait;

        if (proxyWait.Result == ProxyResult.TimedOut)
        {
            // The timeout message stays open. A reply that arrives now is ignored.
            HttpTimeOut(isForceReplaceApk: true);
        }

        if (!XmlSetting.Instance.hotUpdate)
        {
            DeleteDownloadedContent();
        }

        Destroy(uiWaitingObj);
        uiWaitingObj = null;
        if (proxyWait.Result == ProxyResult.Accepted)
        {
            StartRoutine(InitializeContent());
        }
    }

    /// <summary>
    /// Raises the frame rate for two seconds, because most startup steps take one frame but hardly any time. Longer steps
    /// wait for a download or the player, so they don't benefit.
    /// </summary>
    private IEnumerator SpeedUpStartup()
    {
        SetUpdatesPerFrame(16);
        yield return Wait.RealSeconds(2f);
        if (!isMainObjectCreated)
        {
            SetUpdatesPerFrame(1);
        }
    }

    private void InitializeLaunch()
    {
        var isFirstLaunch = PlayerPrefsUtil.GetInt("isFirst", 1) == 1;
        if (isFirstLaunch)
        {
            EngineHost.Current.Preferences.SetInt("isFirst", 0);
        }

        QuorvexSdk.Instance.Init();
        ShuShuReporter.ReportAppStart(isFirstLaunch);
        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.Launch);
        loginSceneRoot = SceneObject.Find("Scene");
        ShowLoginScene();
        CrashReporter.Init();
    }

    /// <summary>Creates the background scene of the login screen in a quality that suits the device.</summary>
    private void ShowLoginScene()
    {
        var quality = PlayerPrefsUtil.HasKey(PPDefine.PP_QualityLevel)
            ? PlayerPrefsUtil.GetInt(PPDefine.PP_QualityLevel)
            : QualityHelper.CheckDeviceQuality();
        var sceneName = loginSceneNames[quality is 0 or 1 ? quality : 2];
        if (Create($"Login/{sceneName}", loginSceneRoot) is null)
        {
            EngineLog.Error($"加载登录场景物体异常，资源路径：{sceneName}, root:{loginSceneRoot}");
        }
    }

    private bool TryLoadSettings()
    {
        try
        {
            XmlSetting.Instance.Load();
            ApplyLanguage();
            AppEnv = XmlSetting.Instance.AppEnv;
            EngineLog.Info($"当前服务器环境：{AppEnv}");
            return true;
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
            return false;
        }
    }
}
