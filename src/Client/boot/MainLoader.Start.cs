using System.Collections;
using FleetEngine;

namespace FleetClient;

// The way from the first frame to the answer of the login proxy.
public sealed partial class MainLoader
{
    /// <summary>By quality. Each has all that the one before it shows.</summary>
    private static readonly string[] LoginScenes =
        ["Login_002_FX_01_Pre_Low", "Login_002_FX_01_Pre_Mid", "Login_002_FX_01_Pre_High"];

    private IEnumerator StartAsync()
    {
        if (Exists(instance) && instance != this)
        {
            // At once: its end takes along what this one is about to set up.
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
                yield return Wait.EndOfFrame;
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
            // The box stays; an answer that comes now no longer starts anything.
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
    /// Most steps to the main object take a frame and hardly any time, so frames follow each other quickly. Whatever
    /// takes longer waits for a download or the player.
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

    /// <summary>What is behind the login, as rich as this machine can draw it.</summary>
    private void ShowLoginScene()
    {
        var quality = PlayerPrefsUtil.HasKey(PPDefine.PP_QualityLevel)
            ? PlayerPrefsUtil.GetInt(PPDefine.PP_QualityLevel)
            : QualityHelper.CheckDeviceQuality();
        var name = LoginScenes[quality is 0 or 1 ? quality : 2];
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
