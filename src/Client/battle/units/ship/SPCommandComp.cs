using PB;

namespace FleetClient;

/// <summary>
/// Standing orders of a ship: its battle style (how it moves around its target, saved for later battles) and its engine
/// state. Both are also updated when something other than the player changes the ship's motion, so that the HUD shows the
/// actual state.
/// </summary>
public sealed class SPCommandComp
{
    private Spaceship? ownerSP;
    private BattleStyleTypeEnum battleStyleType;
    private EngineControlStateEnum engineControlState;

    public SPCommandComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        var shipData = ownerSP.SpaceshipRData;
        // Ships of other players may have the same unique ids as the player's, so don't use the saved style for them.
        SetBattleStyleType(ownerSP.IsBelongToMainViewRole() || shipData.m_uid < 1
            ? BattleUtil.GetMoveModule(shipData.m_uid, shipData.m_battleMode) : shipData.m_battleMode);
        SetEngineControlState(EngineControlStateEnum.StartEngine);
        AddOrRemoveListeners(isAdd: true);
    }

    public BattleStyleTypeEnum BattleStyleType
    {
        get => battleStyleType;
        private set
        {
            // Don't save styles from replays: the ships may be another player's, with the same unique ids as this player's.
            if (ownerSP?.IsBelongToMainViewRole() == true && value != battleStyleType
                && !BattleRDataManager.Instance.IsLOGMode)
            {
                BattleUtil.SaveMoveModule(ownerSP.SpaceshipRData.m_uid, value);
            }

            battleStyleType = value;
            RaiseCommandChanged(isStyle: true);
        }
    }

    public EngineControlStateEnum EngineControlState
    {
        get => engineControlState;
        private set
        {
            engineControlState = value;
            RaiseCommandChanged(isStyle: false);
        }
    }

    public void SetBattleStyleType(BattleStyleTypeEnum type)
    {
        BattleStyleType = type;
        switch (type)
        {
            case BattleStyleTypeEnum.Intelligent:
                RefreshIntelligent();
                break;
            case BattleStyleTypeEnum.MoveAround:
                ownerSP?.MobilityMS(MeetEnemyTypeEnum.None);
                break;
            case BattleStyleTypeEnum.FrontKeepDis:
                ownerSP?.DontMoveMS();
                if (ownerSP?.EngineInState(MotionIdEnum.MoveOnStandby) == true)
                {
                    ownerSP.MoveOnStandby(); // a toggle: DontMoveMS alone leaves a waiting ship where it is
                }

                break;
            case BattleStyleTypeEnum.MoveOnStandby:
                ownerSP?.MoveOnStandby();
                break;
        }
    }

    /// <summary>Requests an engine state. <see cref="EngineControlState"/> changes when the engine's motion does.</summary>
    public void SetEngineControlState(EngineControlStateEnum state)
    {
        if (ownerSP is null)
        {
            return;
        }

        if (state == EngineControlStateEnum.Retreat)
        {
            Retreat(ownerSP);
        }
        else if (state == EngineControlStateEnum.ShutDownEngine && ownerSP.IsLaunchEngine())
        {
            ownerSP.ShutDownEngine();
        }
        else if (state == EngineControlStateEnum.StartEngine && !ownerSP.IsLaunchEngine())
        {
            ownerSP.LaunchEngine();
        }
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        ownerSP = null;
        (battleStyleType, engineControlState) = (BattleStyleTypeEnum.None, EngineControlStateEnum.None);
    }

    private static void Retreat(Spaceship ship)
    {
        var battleManager = BattleManager.Instance;
        if (battleManager.IsInState(BattleManagerStateIdEnum.Prepare) || battleManager.IsInState(BattleManagerStateIdEnum.Readied)
            || ship.IsInState(SpaceshipStateIdEnum.Prepare)) // ships start fighting one after another
        {
            ProcessorManager.Instance.C2SRetreat(ship.EntityId, OperateType.ForceRetreat);
        }
        else if (!ship.IsInNormalState() || ship.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            return;
        }
        else if (ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1)
        {
            BattleEvents.HeadMessageAdded.Raise(
                ship.EntityId, LanguageManager.Instance.GetText(TextIdDefine.Id_SPCommandComp_Text_0));
        }
        else
        {
            ProcessorManager.Instance.C2SRetreat(ship.EntityId, OperateType.Retreat);
        }
    }

    /// <summary>
    /// Motion of the intelligent battle style: keeps its distance from a target that is at least two ship classes smaller,
    /// and circles any other.
    /// </summary>
    private void RefreshIntelligent()
    {
        if (ownerSP?.GetTargetSP() is { } target && target.EntityType + 1 < ownerSP.EntityType)
        {
            ownerSP.DontMoveMS();
        }
        else
        {
            ownerSP?.MobilityMS(MeetEnemyTypeEnum.None);
        }
    }

    private void RaiseCommandChanged(bool isStyle)
    {
        if (ownerSP is not null)
        {
            BattleEvents.CommandChanged.Raise(ownerSP.EntityId, isStyle);
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.TargetChanged.Listen(OnSPTargetSPChange, isAdd);
        BattleEvents.MotionChanged.Listen(OnEngineStateChange, isAdd);
    }

    private void OnSPTargetSPChange(int shipId, int oldTargetId, int newTargetId)
    {
        if (shipId == ownerSP?.EntityId && battleStyleType == BattleStyleTypeEnum.Intelligent
            && !ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery))
        {
            RefreshIntelligent();
        }
    }

    private void OnEngineStateChange(long shipId)
    {
        if (ownerSP is null || shipId != ownerSP.EntityId || ownerSP.EngineInState(MotionIdEnum.ImmobileLookAt))
        {
            return;
        }

        if (ownerSP.EngineInState(MotionIdEnum.Retreat))
        {
            EngineControlState = EngineControlStateEnum.Retreat;
        }
        else if (!ownerSP.IsLaunchEngine())
        {
            EngineControlState = EngineControlStateEnum.ShutDownEngine;
        }
        else
        {
            EngineControlState = EngineControlStateEnum.StartEngine;
            UpdateStyle(MotionIdEnum.FrontKeepDis, BattleStyleTypeEnum.FrontKeepDis);
            UpdateStyle(MotionIdEnum.MoveAround, BattleStyleTypeEnum.MoveAround);
            UpdateStyle(MotionIdEnum.MoveOnStandby, BattleStyleTypeEnum.MoveOnStandby);
        }
    }

    private void UpdateStyle(MotionIdEnum motion, BattleStyleTypeEnum type)
    {
        if (ownerSP?.EngineInState(motion) == true)
        {
            BattleStyleType = type;
        }
    }
}
