/*
 * Drives a battle's singleton managers through their life: InitManagers sets them up under one
 * scene root, Update and LateUpdate run them each frame, and DestroyManagers tears them down. Both
 * frame methods do nothing unless m_isInit is set. Update first advances the state machine, clock
 * and camera, then calls UpdateRunning only if the clock isn't stopped, and finishes with the
 * ships and the path being drawn. Teardown has its own order, which isn't the reverse of setup.
 */
using FleetEngine;

namespace FleetClient;

// The orders in which all that belongs to a battle begins, runs and ends. They are load-bearing: a manager may need
// those above it. A new one takes its line in each.
public sealed partial class BattleManager
{
    private static void InitManagers(Transform root)
    {
        // Until this call, ScreenManager reports a screen size of zero, so HUD positions computed
        // earlier would be wrong.
        ScreenManager.Instance.Init();
        ObjectPoolManager.Instance.Init(root, isRecycle: true);
        EntityIdManager.Instance.Init();
        BattleTimeManager.Instance.Init();
        ProcessorManager.Instance.Init(root);
        BattleMissionManager.Instance.Init(root);
        LocalServerManager.Instance.Init(root);
        MiscManager.Instance.Init(root, isBattle: true);
        SkillTriggerHintManager.Instance.Init(root);
        RVOManager.Instance.Init(root);
        WorldCoordPECManager.Instance.Init(root);
        BattlePlayerManager.Instance.Init();
        EntityManager.Instance.Init(root);
        SPManager.Instance.Init(root);
        DroneManager.Instance.Init(root);
        SkillEntityManager.Instance.Init(root);
        ElementManager.Instance.Init(root);
        PointLightManager.Instance.Init(root);
        BattleCameraManager.Instance.Init(root);
        // Subscribes to touch events, but taps have no effect until RefreshBattleOper has picked a
        // control scheme.
        BattleOperManager.Instance.Init();
        SPSelectManager.Instance.Init(root);
        SPMovePathHintManager.Instance.Init(root);
        SPMovePathSetupManager.Instance.Init();
        SPAuxiliaryHintManager.Instance.Init(root);
        SPAuxiliaryHintNFManager.Instance.Init(root);
        Fights.StatisticsManager.Instance.Init();
        BattleGuideManager.Instance.Init(root);
    }

    /// <summary>
    /// Once a frame. What moves by itself rests while the battle stands still; its state, clock, camera and ships don't.
    /// </summary>
    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        battleManagerSM?.Update();
        // Runs before the pause check and UpdateRunning, which read the clock's stop state and
        // m_deltaTime.
        BattleTimeManager.Instance.Update();
        BattleCameraManager.Instance.Update();
        if (!BattleTimeManager.Instance.IsStopTime())
        {
            UpdateRunning();
        }

        // Touch input is updated at most once per frame: here in a replay, paused or not, and
        // otherwise in UpdateRunning, which a pause skips.
        if (BattleRDataManager.Instance.IsLOGMode)
        {
            BattleOperManager.Instance.Update(); // for whoever watches a record that is paused
        }

        SPManager.Instance.Update();
        // Follows the ships' update because it pins the path's first point to the ship's position
        // and ends the drawing if the ship no longer exists.
        SPMovePathSetupManager.Instance.Update();
    }

    public override void LateUpdate()
    {
        if (m_isInit)
        {
            BattleCameraManager.Instance.LateUpdate();
        }
    }

    private static void UpdateRunning()
    {
        // Passes both the battle's own time step and the unscaled one.
        Tweens.AdvanceManual(BattleTimeManager.Instance.m_deltaTime, Clock.UnscaledDelta);
        ProcessorManager.Instance.Update();
        LocalServerManager.Instance.Update();
        MiscManager.Instance.Update();
        RVOManager.Instance.Update();
        SkillEntityManager.Instance.Update();
        ElementManager.Instance.Update();
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            BattleOperManager.Instance.Update();
        }

        WorldCoordPECManager.Instance.Update();
    }

    private static void DestroyManagers()
    {
        // BattleRDataManager and BattleResManager are destroyed here although InitManagers doesn't
        // initialize them.
        BattleRDataManager.Instance.Destroy();
        SPManager.Instance.Destroy();
        DroneManager.Instance.Destroy();
        SkillEntityManager.Instance.Destroy();
        PointLightManager.Instance.Destroy();
        ElementManager.Instance.Destroy();
        BattlePlayerManager.Instance.Destroy();
        EntityManager.Instance.Destroy();
        EntityIdManager.Instance.Destroy();
        BattleResManager.Instance.Destroy();
        ScreenManager.Instance.Destroy();
        BattleMissionManager.Instance.Destroy();
        LocalServerManager.Instance.Destroy();
        ProcessorManager.Instance.Destroy();
        MiscManager.Instance.Destroy();
        RVOManager.Instance.Destroy();
        WorldCoordPECManager.Instance.Destroy();
        SkillTriggerHintManager.Instance.Destroy();
        BattleCameraManager.Instance.Destroy();
        // Unsubscribes the touch handlers and destroys the control schemes, so no tap reaches a
        // scheme afterwards.
        BattleOperManager.Instance.Destroy();
        SPSelectManager.Instance.Destroy();
        SPMovePathHintManager.Instance.Destroy();
        // Discards an unfinished path instead of giving it to its ship, so this can run after
        // SPManager is destroyed.
        SPMovePathSetupManager.Instance.Destroy();
        SPAuxiliaryHintManager.Instance.Destroy();
        SPAuxiliaryHintNFManager.Instance.Destroy();
        Fights.StatisticsManager.Instance.Destroy();
        BattleGuideManager.Instance.Destroy();
        ObjectPoolManager.Instance.Destroy();
        BattleTimeManager.Instance.Destroy();
    }
}
