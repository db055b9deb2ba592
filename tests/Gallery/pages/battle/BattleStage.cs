/*
 * Hosts the game's battle code inside a scene object and stands in for the game's own main loop.
 * OnCreated initialises the managers and starts FinishStartup, which waits for resources and the
 * zone scene, reads the tables and raises Started. From then on Show can start battles, and
 * FrameUpdate and LateUpdate drive the managers by hand. Stop ends it all.
 */
using System.Collections;
using FleetClient.LocalServer;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Runs battles with the sample game's content, without login, UI and loading screens.</summary>
internal sealed class BattleStage : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    public const long RoleId = 1;

    /// <summary>
    /// Holds back both update methods until startup has finished, and again once Stop has begun to
    /// destroy the managers.
    /// </summary>
    private bool isReady;
    private bool isSingleStep;

    /// <summary>Raised when battles can be shown.</summary>
    public event Action? Started;

    /// <summary>Time scale of the battle. 0 pauses it.</summary>
    public float Speed
    {
        get;
        set
        {
            // StepFrame and LateUpdate set the time scale without going through here, so Speed
            // still reads 0 after a single step.
            field = value;
            BattleTimeManager.Instance.SetTimeScale(value);
        }
    } = 1f;

    /// <summary>Advances a paused battle by one frame.</summary>
    public void StepFrame()
    {
        // LateUpdate clears this and sets the scale back to 0, so the battle runs for one frame.
        // Two calls within a frame still make one step.
        isSingleStep = true;
        BattleTimeManager.Instance.SetTimeScale(1f);
    }

    /// <summary>Replaces the current battle and starts the new one directly in its fighting phase.</summary>
    public void Show(S2CFightEnter fight)
    {
        Clear();
        fight.roomId = 1;
        var records = BattleRDataManager.Instance;
        records.SetS2CFightEnter(fight);
        // The previous battle is already gone here, so a failure leaves the stage empty.
        if (!records.Init(fight.roomId))
        {
            return;
        }

        MonoBridge.Instance.CreateZoneScene(fight);
        var battle = BattleManager.Instance;
        battle.Init();
        // Forces the states that loading and the opening would otherwise lead to, then ends the
        // preparation if the battle stops there.
        battle.ChangeState(BattleManagerStateIdEnum.LoadComplete, true);
        battle.ChangeState(BattleManagerStateIdEnum.OpeningEnd, true);
        if (battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            ProcessorManager.Instance.PreparedEnd();
        }
    }

    public void Stop()
    {
        Clear();
        isReady = false;
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        AudioManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        ResManager.Instance.Destroy();
        LanguageManager.Instance.Destroy();
        FrameworkLoop.Stop();
    }

    public void FrameUpdate()
    {
        if (!isReady)
        {
            return;
        }

        FrameworkLoop.Update();
        FrameOptimizeManager.Instance.Update();
        AudioManager.Instance.Update();
        EventManager.Instance.Update();
        TimerManager.Instance.Update();
        BattleManager.Instance.Update();
        FrameworkLoop.LogicUpdate();
    }

    public void LateUpdate()
    {
        if (!isReady)
        {
            return;
        }

        FrameworkLoop.LateUpdate();
        BattleManager.Instance.LateUpdate();
        // Comes after the battle's late update, so that the whole frame runs at normal speed.
        if (isSingleStep)
        {
            isSingleStep = false;
            BattleTimeManager.Instance.SetTimeScale(0f);
        }
    }

    protected override void OnCreated()
    {
        Player.Instance.Init();
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        ResManager.Instance.Init();
        StartRoutine(FinishStartup());
    }

    private static void Clear()
    {
        MonoBridge.Instance.DisposeZoneScene();
        BattleManager.Instance.Destroy();
    }

    private IEnumerator FinishStartup()
    {
        yield return Wait.Until(() => ResManager.Instance.IsInit);
        FrameworkLoop.Start();
        // FrameUpdate does nothing yet, so the framework gets its updates from this loop while the
        // scene is being set up.
        while (Orv.Game.Scene.GetComponent<ZoneSceneManagerComponent>() is null)
        {
            FrameworkLoop.Update();
            yield return null;
        }

        BattleTables.Read(RoleId);
        FrameOptimizeManager.Instance.Init();
        AudioManager.Instance.Init(Transform);
        AudioManager.Instance.InitPlayerSetting();
        // Set before the event, because handlers may show a battle at once and it needs updates
        // from the next frame on.
        isReady = true;
        Started?.Invoke();
    }
}
