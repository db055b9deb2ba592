using System.Collections;
using FleetEngine;

namespace FleetClient;

// Startup steps from the first frame to the reply of the login proxy.
public sealed partial class MainLoader
{
    /// <summary>Scenes by quality level, from low to high. Each contains everything of the previous one.</summary>
    private static readonly string[] loginScenes =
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
        BeginLaunch();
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
        StartRoutine(Hurry());
        coolLaunchPanel?.Active = true;
        InitLoginAudio();
        AudioManagerML.Instance.Init(Transform);
        uiWaitingObj = Create("Art/UI/WaitingPanel", uiRoot);
        ShuShuReporter.ReportNewPlayerStep(ENewPlayerStep.RequestProxyServer);
        var wait = new ProxyResponseWait();
        StartRoutine(LoginProxy(wait));
        yield return wait;

        if (wait.Result == ProxyResult.TimedOut)
        {
            // The timeout message stays open. A reply that arrives now is ignored.
            HttpTimeOut(isForceReplaceApk: true);
        }

        if (!XmlSetting.Instance.hotUpdate)
        {
            DeleteFetchedContent();
        }

        Destroy(uiWaitingObj);
        uiWaitingObj = null;
        if (wait.Result == ProxyResult.Accepted)
        {
            StartRoutine(InitializeContent());
        }
    }

    /// <summary>
    /// Raises the frame rate for two seconds, because most startup steps take one frame but hardly any time. Longer steps
    /// wait for a download or the player, so they don't benefit.
    /// </summary>
    private IEnumerator Hurry()
    {
        SetHaste(16);
        yield return Wait.RealSeconds(2f);
        if (!isHandedOver)
        {
            SetHaste(1);
        }
    }

    private void BeginLaunch()
    {
        var isFirst = PlayerPrefsUtil.GetInt("isFirst", 1) == 1;
        if (isFirst)
        {
            EngineHost.Current.Preferences.SetInt("isFirst", 0);
        }

        QuorvexSdk.Instance.Init();
        ShuShuReporter.ReportAppStart(isFirst);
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
        var name = loginScenes[quality is 0 or 1 ? quality : 2];
        if (Create($"Login/{name}", loginSceneRoot) is null)
        {
            EngineLog.Error($"加载登录场景物体异常，资源路径：{name}, root:{loginSceneRoot}");
        }
    }

    private bool TryLoadSettings()
    {
        try
        {
            XmlSetting.Instance.Load();
            TakeLanguage();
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
