using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

// Startup during the first frames, and shutdown.
public sealed partial class Main
{
    /// <summary>Default distance between panels and a notch, in percent.</summary>
    private const int DefaultNotchMarginPercent = 50;

    protected override void OnStarted()
    {
        uiRoot = SceneObject.Find("Main/UIRoot");
        launchPanel = Find(uiRoot?.Transform, "CoolLaunch")?.Owner;
        UpdateTickQueueHandler.Init();
        (Instance, m_haveInit, Logger.SaveLog) = (this, false, true);
        StatisticsManager.Instance.Record(StatisticsStepEnum.Launch, 0, "");
        ScreenOptions.Orientations = ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;
        ScreenOptions.KeepsScreenOn = true;
        ConnectPorts();
        XmlSetting.Instance.SetData(isStartGuide: true, canControlEnemySP: false, editorHotUpdateURL: "");
        UIEffectRenderManager.Instance.Init();
        HttpRequestManager.Instance.Init();
        DetectNotch();
        Player.Instance.Init();
        LoginManager.Instance.Init();
        StatisticsManager.Instance.Record(StatisticsStepEnum.FirstInit, 1, "");
        StartRoutine(StartManagers());
    }

    /// <summary>Gives lower layers access to scripts, panels, account and battle.</summary>
    private static void ConnectPorts()
    {
        Ports.Set(new ScriptService(), new PanelService(), new AccountService(), new BattleService());
        LuaCallFunc.Battle = new BattleLibrary();
        LuaCallFunc.LegionMap = new LegionMapLibrary();
        LuaCallFunc.ReprisalMap = new ReprisalMapLibrary();
    }

    private static void DetectNotch()
    {
        Player.Instance.isNotchScreen = App.ScreenWidth > App.SafeArea.Width + 1;
        if (Player.Instance.isNotchScreen && !PlayerPrefsUtil.HasKey(PPDefine.PP_ScreenLR))
        {
            Player.Instance.autoScreenLeftRight = DefaultNotchMarginPercent;
        }
    }

    private IEnumerator StartManagers()
    {
        AppStart_Init.Failed += OnStartFailed;
        FrameworkLoop.Start();
        isFrameworkStarted = true;
        yield return Wait.EndOfFrame;

        InitManagers();
        m_haveInit = true;
        vorpack.Asset.InitPersistentAssets();

        // Wait until the title screen is visible, then free the assets that only the startup needed.
        yield return Wait.EndOfFrame;
        yield return null;
        ApplicationAssets.UnloadUnused();
    }

    /// <summary>
    /// Opens the login panel. Shows an error if it is missing, because the game can't be entered without it.
    /// </summary>
    private static void OpenLogin()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Login, isAsync: true, LoginProcessTypeEnum.Normal);
        if (!UIManagerBase.Instance.IsComing(PanelIdEnum.Login))
        {
            ShowMissingContentError();
        }
    }

    /// <summary>Shuts down once per startup. Managers are skipped if they were never initialised.</summary>
    private void End()
    {
        AppStart_Init.Failed -= OnStartFailed;
        if (m_haveInit)
        {
            m_haveInit = false;
            DestroyManagers();
        }

        StopFramework();
    }

    private void StopFramework()
    {
        if (isFrameworkStarted)
        {
            isFrameworkStarted = false;
            FrameworkLoop.Stop();
        }
    }

    private void RegisterEvent(bool isAdd)
    {
        LoginEvents.LoginProcessShown.Listen(OnLoginPanelShow, isAdd);
        Scenes.Unloaded -= OnSceneUnloaded;
        if (isAdd)
        {
            Scenes.Unloaded += OnSceneUnloaded;
        }
    }

    /// <summary>Removes the startup image, which the login panel now covers.</summary>
    private void OnLoginPanelShow()
    {
        Destroy(launchPanel);
        launchPanel = null;
    }

    private static void OnSceneUnloaded(FleetEngine.Scene scene) => ClientMemory.Clear();

    private static void OnStartFailed(Exception error) => ShowMissingContentError();

    private static void ShowMissingContentError() => MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips),
        LocalTextConfig.GetText(LocalTextDefine.ContentMissing), static _ => App.Quit(),
        LocalTextConfig.GetText(LocalTextDefine.QuitGame));
}
