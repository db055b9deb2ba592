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
        var record = ownerSP.SpaceshipRData;
        // Ships of other players may have the same unique ids as the player's, so don't use the saved style for them.
        SetBattleStyleType(ownerSP.IsBelongToMainViewRole() || record.m_uid < 1
            ? BattleUtil.GetMoveModule(record.m_uid, record.m_battleMode) : record.m_battleMode);
        SetEngineControlState(EngineControlStateEnum.StartEngine);
        ListenAll(isAdd: true);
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
            Announce(isStyle: true);
        }
    }

    public EngineControlStateEnum EngineControlState
    {
        get => engineControlState;
        private set
        {
            engineControlState = value;
            Announce(isStyle: false);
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
        ListenAll(isAdd: false);
        ownerSP = null;
        (battleStyleType, engineControlState) = (BattleStyleTypeEnum.None, EngineControlStateEnum.None);
    }

    private static void Retreat(Spaceship ship)
    {
        var battle = BattleManager.Instance;
        if (battle.IsInState(BattleManagerStateIdEnum.Prepare) || battle.IsInState(BattleManagerStateIdEnum.Readied)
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
            BattleEvents.HeadMessage.Raise(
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

    private void Announce(bool isStyle)
    {
        if (ownerSP is not null)
        {
            BattleEvents.CommandChanged.Raise(ownerSP.EntityId, isStyle);
        }
    }

    private void ListenAll(bool isAdd)
    {
        BattleEvents.TargetChanged.Listen(OnSPTargetSPChange, isAdd);
        BattleEvents.MotionChanged.Listen(OnEngineStateChange, isAdd);
    }

    private void OnSPTargetSPChange(int hostSPEI, int oldTargetSPEI, int newTargetSPEI)
    {
        if (hostSPEI == ownerSP?.EntityId && battleStyleType == BattleStyleTypeEnum.Intelligent
            && !ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery))
        {
            RefreshIntelligent();
        }
    }

    private void OnEngineStateChange(long hostSPEI)
    {
        if (ownerSP is null || hostSPEI != ownerSP.EntityId || ownerSP.EngineInState(MotionIdEnum.ImmobileLookAt))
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
            Follow(MotionIdEnum.FrontKeepDis, BattleStyleTypeEnum.FrontKeepDis);
            Follow(MotionIdEnum.MoveAround, BattleStyleTypeEnum.MoveAround);
            Follow(MotionIdEnum.MoveOnStandby, BattleStyleTypeEnum.MoveOnStandby);
        }
    }

    private void Follow(MotionIdEnum motion, BattleStyleTypeEnum type)
    {
        if (ownerSP?.EngineInState(motion) == true)
        {
            BattleStyleType = type;
        }
    }
}
