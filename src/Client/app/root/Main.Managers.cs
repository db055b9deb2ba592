/*
 * Holds the fixed call lists that take the client's managers through startup, frames and shutdown.
 * StartManagers calls InitManagers after starting the framework and sets m_haveInit once it
 * returns; FrameUpdate and LateUpdate run the update lists only while that flag is set. End clears
 * the flag before it calls DestroyManagers, so quitting followed by destruction of the component
 * does not repeat the teardown. The lists don't mirror each other: HttpRequestManager, for
 * example, is initialised in OnStarted but destroyed here.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

// Order in which all managers are initialised, updated and destroyed. Don't change it: a manager may depend on those before
// it.
public sealed partial class Main
{
    /// <summary>Runs at the end of the first frame.</summary>
    private void InitManagers()
    {
        // An exception anywhere in this list leaves m_haveInit false, so FrameUpdate skips
        // UpdateManagers and End skips DestroyManagers.
        FrameOptimizeManager.Instance.Init();
        SceneFitManager.Instance.Init();
        TestIdManager.Instance.Init();
        EventManager.Instance.Init();
        NetworkManager.Instance.Init();
        EffectLoadManger.Instance.Init();
        // Must come before OpenLogin: OnLoginPanelShow has to be listening when the login appears,
        // or the startup image would stay.
        RegisterEvent(isAdd: true);
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        AudioManager.Instance.Init(Transform.Parent!);
        AudioManager.Instance.InitPlayerSetting();
        StatisticsManager.Instance.Record(StatisticsStepEnum.FirstInit, 0, "");
        // If either the controller object or its child is missing, Init is skipped, yet
        // DestroyManagers still calls Destroy on SceneCameraManager.
        if (SceneObject.Find("Main/Cameras/SceneCameraCtrl")?.Transform.Find("SceneCamera") is { } camera)
        {
            SceneCameraManager.Instance.Init(camera);
        }

        HeartBeatManager.Instance.Init();
        GameSceneManager.Instance.Init();
        UIManageStorage.Instance.Init();
        AntiAddictionManager2.Instance.Init();
        // OnStarted looked up uiRoot before it started this routine, and DestroyManagers sets it
        // to null again.
        UIManagerBase.Instance.Init(uiRoot!);
        UIManagerCS.Instance.Init();
        UIControlManager.Instance.Init();
        TopPopupManager.Instance.Init();
        // Panels can be requested only from here on, because Open goes through UIManagerCS.
        // OpenLogin also asks UIManagerBase whether the login panel is coming, so both must be
        // initialised.
        UIManagerCS.Instance.Open(PanelIdEnum.WaitingPanel, isAsync: true);
        UIManagerCS.Instance.Open(PanelIdEnum.Notify, isAsync: true);
        OpenLogin();
        LoadingMgr.Instance.Init();
        BattleLoadManager.Instance.Init();
        DungeonLoadManager.Instance.Init();
        DungeonLoadingMgr.Instance.Init();
        LegionEntranceDataMgr.Instance.Init();
        ReprisalBigMapDataMgr.Instance.Init();
        Player.Instance.SetSettingData();
    }

    /// <summary>Runs every frame, after the services that are updated from the first frame on.</summary>
    private static void UpdateManagers()
    {
        FrameOptimizeManager.Instance.Update();
        SceneFitManager.Instance.Update();
        NetworkManager.Instance.Update();
        EventManager.Instance.Update();
        HeartBeatManager.Instance.Update();
        TimerManager.Instance.Update();
        GameSceneManager.Instance.Update();
        LuaManager.Instance.Update();
        ReduceFrameRateAtTitle();
        AntiAddictionManager2.Instance.Update();
        UIManagerBase.Instance.Update();
        UIManagerCS.Instance.Update();
        BattleLoadManager.Instance.Update();
        BattleManager.Instance.Update();
        DungeonLoadManager.Instance.Update();
        DungeonManager.Instance.Update();
        DungeonMgr.Instance.Update();
        DungeonLoadingMgr.Instance.Update();
        LegionEntranceDataMgr.Instance.Update();
        LegionEntranceManager.Instance.Update();
        ReprisalBigMapManager.Instance.Update();
        // Comes after the managers' updates; its Init already ran in OnStarted, before those in
        // InitManagers.
        UpdateTickQueueHandler.Update();
    }

    /// <summary>
    /// Lowers the frame rate when there is no input, but not during films. After the login, Main.lua does the same.
    /// </summary>
    private static void ReduceFrameRateAtTitle()
    {
        // IsInit is read anew each frame, after LuaManager's update, so this call stops in the
        // same frame if the scripts become ready there.
        if (!LuaManager.Instance.IsInit && !UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel))
        {
            Player.Instance.DynamicSetFrameRate();
        }
    }

    /// <summary>Runs after all other updates of a frame.</summary>
    private static void LateUpdateManagers()
    {
        // Battle and dungeon go before LuaManager, so the scripts' late update sees what those two
        // did in this frame; UIManagerCS follows all the others.
        BattleManager.Instance.LateUpdate();
        DungeonManager.Instance.LateUpdate();
        LuaManager.Instance.LateUpdate();
        DungeonMgr.Instance.LateUpdate();
        LegionEntranceManager.Instance.LateUpdate();
        ReprisalBigMapManager.Instance.LateUpdate();
        UIManagerCS.Instance.LateUpdate();
    }

    /// <summary>
    /// Destroys all managers, once per startup. The script engine is destroyed only when the client returns to the login, not
    /// when the program quits.
    /// </summary>
    private void DestroyManagers()
    {
        // Unsubscribes first, so that neither a scene unloaded during the teardown nor a login
        // event calls back into this half-destroyed instance.
        RegisterEvent(isAdd: false);
        Game.Close();
        FrameOptimizeManager.Instance.Destroy();
        SceneFitManager.Instance.Destroy();
        TestIdManager.Instance.Destroy();
        HttpRequestManager.Instance.Destroy();
        SceneCameraManager.Instance.Destroy();
        HeartBeatManager.Instance.Destroy();
        GameSceneManager.Instance.Destroy();
        // Runs before DestroyScripts, so the storages let go of their content ahead of the script
        // engine. They are also cleared on quitting, when the engine is left alone.
        ClearScriptTables();
        CSharpCallLuaPort.Instance.Destroy();
        BattleLoadManager.Instance.Destroy();
        BattleManager.Instance.Destroy();
        AntiAddictionManager2.Instance.Destroy();
        DungeonLoadManager.Instance.Destroy();
        DungeonLoadingMgr.Instance.Destroy();
        LegionEntranceManager.Instance.Destroy();
        LegionEntranceDataMgr.Instance.Destroy();
        ReprisalBigMapManager.Instance.Destroy();
        ReprisalBigMapDataMgr.Instance.Destroy();
        // OnQuit sets this flag before it calls End; OnDestroyed alone leaves it false, which is
        // the return to the login.
        if (!isApplicationQuit)
        {
            DestroyScripts();
        }

        UIManagerCS.Instance.Destroy();
        UIManagerBase.Instance.Destroy();
        UIControlManager.Instance.Destroy();
        EffectLoadManger.Instance.Destroy();
        ResManager.Instance.Destroy();
        Player.Instance.Destroy();
        // Resets isFrameworkStarted, so the StopFramework call that End makes after this method
        // does nothing.
        StopFramework();
        UIEffectRenderManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        AudioManager.Instance.Destroy();
        NetworkManager.Instance.Destroy();
        EventManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        LoadingMgr.Instance.Destroy();
        TopPopupManager.Instance.Destroy();
        (uiRoot, launchPanel) = (null, null);
        // The handler for unloaded scenes was removed above, so the memory is cleared here
        // directly, once the managers are gone.
        ClientMemory.Clear();
    }

    /// <summary>Clears all cached script tables and texts, because the next login may load new content.</summary>
    private static void ClearScriptTables()
    {
        BattleStorage.Instance.Destroy();
        BattleEnemyStorage.Instance.Destroy();
        SpaceshipStorage.Instance.Destroy();
        DeviceStorage.Instance.Destroy();
        DeviceTypeWeaponStorage.Instance.Destroy();
        DeviceTypeAuxiliaryStorage.Instance.Destroy();
        DeviceSkillRenderStorage.Instance.Destroy();
        SpaceshipLayerStorage.Instance.Destroy();
        SpaceshipDefensePlanStorage.Instance.Destroy();
        DamageTypeStorage.Instance.Destroy();
        BuffStorage.Instance.Destroy();
        UIManageStorage.Instance.Destroy();
        BattleTaskCombineStorage.Instance.Destroy();
        DroneStorage.Instance.Destroy();
        DungeonTemplateStorage.Instance.Destroy();
        BattleElementPlanStorage.Instance.Destroy();
        BattleElementStorage.Instance.Destroy();
        UIComTextStorage.Instance.Destroy();
        TextStorage.Instance.Destroy();
        CaptainSkillStorage.Instance.Destroy();
        CaptainStorage.Instance.Destroy();
        CaptainSkinStorage.Instance.Destroy();
        HeadPortraitsStorage.Instance.Destroy();
        DungeonSettingStorage.Instance.Destroy();
        DungeonElementStorage.Instance.Destroy();
        SpaceshipCharacterPlanStorage.Instance.Destroy();
        LanguageManager.Instance.Destroy();
    }

    private static void DestroyScripts()
    {
        // An exception from the script engine is logged and not passed on, because it would skip
        // the rest of DestroyManagers, and End has already cleared m_haveInit, so there would be
        // no second attempt.
        try
        {
            LuaManager.Instance.Destroy();
        }
        catch (Exception error)
        {
            EngineLog.Error($"{error}");
        }
    }
}
