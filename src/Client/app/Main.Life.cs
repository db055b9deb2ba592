/*
 * Brings the client up in two steps and takes it down again. OnStarted sets up what needs no
 * waiting and starts the StartManagers routine, which starts the framework, waits for the end of
 * the frame, starts the managers and shows the title. End reverses this, guided by two flags:
 * isInitET for the framework and m_haveInit for the managers. Missing content and a failed start
 * lead to the same message, which quits the client.
 */
using System.Collections;
using FleetEngine;
using Orv;

namespace FleetClient;

// The start-up over the first frame, and the teardown.
public sealed partial class Main
{
    private const string TitleScreenPath = "Assets/Res/Prefab/UI/Title/TitleScreen.prefab";

    protected override void OnStarted()
    {
        uiRoot = SceneObject.Find("Main/UIRoot");
        // Stays null if the root or the cover isn't found.
        coolLaunchPanel = Find(uiRoot?.Transform, "CoolLaunch")?.Owner;
        UpdateTickQueueHandler.Init();
        (Instance, m_haveInit, Logger.SaveLog) = (this, false, true);
        // Comes before the managers start, so that the ports are already set when those run.
        ConnectPorts();
        XmlSetting.Instance.SetData(isStartGuide: true, canControlEnemySP: false, editorHotUpdateURL: "");
        HttpRequestManager.Instance.Init();
        Player.Instance.Init();
        StartRoutine(StartManagers());
    }

    /// <summary>Gives what lies below the main object its way to those who own scripts, panels, account and battle.</summary>
    private static void ConnectPorts()
    {
        var nothing = new NothingAbove();
        Ports.Set(scripts: nothing, panels: nothing, account: nothing, battle: nothing);
    }

    private IEnumerator StartManagers()
    {
        // Subscribed before the framework starts, so that a failure during Start is reported too.
        AppStart_Init.Failed += OnStartFailed;
        FrameworkLoop.Start();
        // Set before the wait, so that a teardown during it still stops the framework.
        isInitET = true;
        yield return Wait.EndOfFrame;

        FrameOptimizeManager.Instance.Init();
        SceneFitManager.Instance.Init();
        TestIdManager.Instance.Init();
        EventManager.Instance.Init();
        NetworkManager.Instance.Init();
        EffectLoadManger.Instance.Init();
        RegisterEvent(isAdd: true);
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        AudioManager.Instance.Init(Transform.Parent!);
        // Any missing link in this path gives null, and the scene camera manager is then left
        // without Init.
        if (SceneObject.Find("Main")?.Transform.Find("Cameras/SceneCameraCtrl/SceneCamera") is { } camera)
        {
            SceneCameraManager.Instance.Init(camera);
        }

        HeartBeatManager.Instance.Init();
        GameSceneManager.Instance.Init();
        ShowTitle();
        // Set only after the managers and the title. It becomes true even when the title is
        // missing, as ShowTitle then shows a message instead of throwing.
        m_haveInit = true;
        vorpack.Asset.InitPersistentAssets();
    }

    private void ShowTitle()
    {
        // A missing handle, a missing asset and an asset of another type all fail this test and
        // lead to the message.
        if (vorpack.Asset.Load(TitleScreenPath, typeof(SceneObject))?.asset is SceneObject title)
        {
            SceneObject.Instantiate(title, uiRoot?.Transform);
        }
        else
        {
            TellOfMissingContent();
        }
    }

    /// <summary>Runs once for each start-up. What never began is not ended, except for the framework.</summary>
    private void End()
    {
        // Removing a handler that was never added does nothing, so this needs no flag.
        AppStart_Init.Failed -= OnStartFailed;
        if (m_haveInit)
        {
            // Cleared first, so that code running during the teardown already sees the client as
            // ended and a second call skips this block.
            m_haveInit = false;
            RegisterEvent(isAdd: false);
            Game.Close();
            EndManagers();
        }

        // Has its own flag because the framework starts a frame before the managers are ready.
        if (isInitET)
        {
            isInitET = false;
            FrameworkLoop.Stop();
        }
    }

    /// <summary>
    /// Also ends what OnStarted began, such as the requests and the player. NetworkManager goes
    /// before EventManager and TimerManager before TimerWraperPool, the reverse of their start.
    /// SceneCameraManager must bear Destroy without Init, in case no camera was found.
    /// </summary>
    private static void EndManagers()
    {
        FrameOptimizeManager.Instance.Destroy();
        SceneFitManager.Instance.Destroy();
        TestIdManager.Instance.Destroy();
        HttpRequestManager.Instance.Destroy();
        SceneCameraManager.Instance.Destroy();
        HeartBeatManager.Instance.Destroy();
        GameSceneManager.Instance.Destroy();
        EffectLoadManger.Instance.Destroy();
        ResManager.Instance.Destroy();
        Player.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        AudioManager.Instance.Destroy();
        NetworkManager.Instance.Destroy();
        EventManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        ClientMemory.Clear();
    }

    private void RegisterEvent(bool isAdd)
    {
        LoginEvents.ProcessShown.Listen(OnLoginPanelShow, isAdd);
        // Removed in both cases: when adding, this keeps a repeated call from subscribing twice.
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

    /// <summary>
    /// The callback ignores its argument, so the client quits whatever the answer is.
    /// </summary>
    private static void TellOfMissingContent() => MessageBox.Show(
        LocalTextConfig.GetText(LocalTextDefine.Tips),
        LocalTextConfig.GetText(LocalTextDefine.ContentMissing), static _ => App.Quit(),
        LocalTextConfig.GetText(LocalTextDefine.QuitGame));
}
