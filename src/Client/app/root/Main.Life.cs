using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

// The start-up over the first frame, and the way to the end.
public sealed partial class Main
{
    /// <summary>How far panels keep away from a notch until the player says otherwise, in percent.</summary>
    private const int UsualNotchMargin = 50;

    protected override void OnStarted()
    {
        uiRoot = SceneObject.Find("Main/UIRoot");
        coolLaunchPanel = Find(uiRoot?.Transform, "CoolLaunch")?.Owner;
        UpdateTickQueueHandler.Init();
        (Instance, m_haveInit, Logger.SaveLog) = (this, false, true);
        StatisticsManager.Instance.Record(StatisticsStepEnum.Launch, 0, "");
        ScreenOptions.Orientations = ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;
        ScreenOptions.NeverSleeps = true;
        ConnectPorts();
        XmlSetting.Instance.SetData(isStartGuide: true, canControlEnemySP: false, editorHotUpdateURL: "");
        UIEffectRenderManager.Instance.Init();
        HttpRequestManager.Instance.Init();
        FindNotch();
        Player.Instance.Init();
        LoginManager.Instance.Init();
        StatisticsManager.Instance.Record(StatisticsStepEnum.FirstInit, 1, "");
        StartRoutine(StartManagers());
    }

    /// <summary>Gives what lies below the main object its way to those who own scripts, panels, account and battle.</summary>
    private static void ConnectPorts()
    {
        Ports.Set(new ScriptHost(), new PanelPort(), new AccountPort(), new BattlePort());
        LuaCallFunc.Battle = new BattleLibrary();
        LuaCallFunc.LegionMap = new LegionMapLibrary();
        LuaCallFunc.ReprisalMap = new ReprisalMapLibrary();
    }

    private static void FindNotch()
    {
        Player.Instance.isNotchScreen = App.ScreenWidth > App.SafeArea.Width + 1;
        if (Player.Instance.isNotchScreen && !PlayerPrefsUtil.HasKey(PPDefine.PP_ScreenLR))
        {
            Player.Instance.autoScreenLeftRight = UsualNotchMargin;
        }
    }

    private IEnumerator StartManagers()
    {
        AppStart_Init.Failed += OnStartFailed;
        FrameworkLoop.Start();
        isInitET = true;
        yield return Wait.EndOfFrame;

        InitManagers();
        m_haveInit = true;
        vorpack.Asset.InitPersistentAssets();

        // The next frame shows the title. Then nobody waits while all goes that only loading and splash needed.
        yield return Wait.EndOfFrame;
        yield return null;
        CarriedAssets.UnloadUnused();
    }

    /// <summary>There is no other way into the game, so the player hears when it is missing.</summary>
    private static void OpenLogin()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Login, isAsync: true, LoginProcessTypeEnum.Normal);
        if (!UIManagerBase.Instance.IsComing(PanelIdEnum.Login))
        {
            TellOfMissingContent();
        }
    }

    /// <summary>Runs once for each start-up. What never began is not ended, except for the framework.</summary>
    private void End()
    {
        AppStart_Init.Failed -= OnStartFailed;
        if (m_haveInit)
        {
            m_haveInit = false;
            EndManagers();
        }

        EndFramework();
    }

    private void EndFramework()
    {
        if (isInitET)
        {
            isInitET = false;
            FrameworkLoop.Stop();
        }
    }

    private void RegisterEvent(bool isAdd)
    {
        LoginEvents.ProcessShown.Listen(OnLoginPanelShow, isAdd);
        Scenes.Unloaded -= OnSceneUnloaded;
        if (isAdd)
        {
            Scenes.Unloaded += OnSceneUnloaded;
        }
    }

    /// <summary>The login covers everything, so the cover of the start may go.</summary>
    private void OnLoginPanelShow()
    {
        Destroy(coolLaunchPanel);
        coolLaunchPanel = null;
    }

    private static void OnSceneUnloaded(FleetEngine.Scene scene) => ClientMemory.Clear();

    private static void OnStartFailed(Exception error) => TellOfMissingContent();

    private static void TellOfMissingContent() => MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips),
        LocalTextConfig.GetText(LocalTextDefine.ContentMissing), static _ => App.Quit(),
        LocalTextConfig.GetText(LocalTextDefine.QuitGame));
}
