using FleetEngine;

namespace FleetClient;

// Order in which the managers of a battle are initialized, updated and destroyed. The order matters, as a manager may use
// those above it. Add a new manager to each list, or to JudgeManagers if headless battles need it too.
public sealed partial class BattleManager
{
    private static void InitManagers(Transform root)
    {
        ScreenManager.Instance.Init();
        JudgeManagers.Init(root);
        BattleMissionManager.Instance.Init(root);
        MiscManager.Instance.Init(root, isBattle: true);
        SkillTriggerHintManager.Instance.Init(root);
        WorldCoordPECManager.Instance.Init(root);
        PointLightManager.Instance.Init(root);
        BattleCameraManager.Instance.Init(root);
        BattleOperManager.Instance.Init();
        SPSelectManager.Instance.Init(root);
        SPMovePathHintManager.Instance.Init(root);
        SPMovePathSetupManager.Instance.Init();
        SPAuxiliaryHintManager.Instance.Init(root);
        SPAuxiliaryHintNFManager.Instance.Init(root);
        BattleGuideManager.Instance.Init(root);
    }

    /// <summary>
    /// Called every frame. While the battle is paused, only its state, clock, camera and ships are updated.
    /// </summary>
    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        battleManagerSM?.Update();
        BattleTimeManager.Instance.Update();
        BattleCameraManager.Instance.Update();
        if (!BattleTimeManager.Instance.IsStopTime())
        {
            UpdateRunning();
        }

        if (BattleRDataManager.Instance.IsLOGMode)
        {
            BattleOperManager.Instance.Update(); // lets viewers use a paused replay
        }

        SPManager.Instance.Update();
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
        BattleRDataManager.Instance.Destroy();
        JudgeManagers.DestroyUnits();
        PointLightManager.Instance.Destroy();
        BattleResManager.Instance.Destroy();
        ScreenManager.Instance.Destroy();
        BattleMissionManager.Instance.Destroy();
        MiscManager.Instance.Destroy();
        WorldCoordPECManager.Instance.Destroy();
        SkillTriggerHintManager.Instance.Destroy();
        BattleCameraManager.Instance.Destroy();
        BattleOperManager.Instance.Destroy();
        SPSelectManager.Instance.Destroy();
        SPMovePathHintManager.Instance.Destroy();
        SPMovePathSetupManager.Instance.Destroy();
        SPAuxiliaryHintManager.Instance.Destroy();
        SPAuxiliaryHintNFManager.Instance.Destroy();
        BattleGuideManager.Instance.Destroy();
        JudgeManagers.Destroy();
    }
}
