namespace FleetClient;

/// <summary>
/// Decides victory and defeat. The battle's settings determine how many missions are needed for victory. A single failure
/// condition means defeat.
/// </summary>
public sealed class BattleMissionCombineLS
{
    private readonly BMFinishTypeEnum finishType;
    private readonly List<BattleMissionLS> victoryMissions;
    private readonly List<BattleMissionLS> failureMissions;
    private BattleResultTypeEnum result = BattleResultTypeEnum.None;
    private BattleMissionLS? currentMission;

    public BattleMissionCombineLS(BattleRData battle)
        : this(battle.m_missionFinishType, battle.m_targetMissionParams, battle.m_endMissionParams,
            battle.m_missionDescription)
    {
    }

    /// <param name="targets">Parameters of the missions for victory.</param>
    /// <param name="ends">Parameters of the failure conditions.</param>
    /// <param name="texts">Mission texts: one per mission for a sequence, otherwise one for all.</param>
    public BattleMissionCombineLS(BMFinishTypeEnum finishType, int[][] targets, int[][] ends, string[] texts)
    {
        this.finishType = finishType;
        victoryMissions = [.. targets.Select((row, i) => new BattleMissionLS(
            i, texts.ElementAtOrDefault(finishType == BMFinishTypeEnum.Sequence ? i : 0) ?? "", row))];
        failureMissions = [.. ends.Where(static row => row.Length > 0).Select(static row => new BattleMissionLS(0, "", row))];
    }

    /// <summary>True if reinforcements can't prevent the victory. The decision may follow one frame later.</summary>
    public bool IsWon => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
        && victoryMissions.Count > 0 && victoryMissions.TrueForAll(static mission => mission.IsCertain);

    public void Update()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            UpdateTask();
        }
    }

    public void UpdateTask()
    {
        if (victoryMissions.Count == 0 || result != BattleResultTypeEnum.None)
        {
            return;
        }

        if (UpdateSuccesses(out var mission))
        {
            SetResult(BattleResultTypeEnum.Victory, mission);
        }
        else if (FindFirstCompleted(failureMissions) is { } failure)
        {
            SetResult(BattleResultTypeEnum.Failure, failure);
        }
    }

    public void Destroy()
    {
        victoryMissions.ForEach(static mission => mission.Destroy());
        failureMissions.ForEach(static mission => mission.Destroy());
        victoryMissions.Clear();
        failureMissions.Clear();
        (currentMission, result) = (null, BattleResultTypeEnum.None);
    }

    /// <summary>Finds the first completed mission. Later ones aren't updated.</summary>
    private static BattleMissionLS? FindFirstCompleted(List<BattleMissionLS> missions)
    {
        foreach (var mission in missions)
        {
            mission.Update();
            if (mission.IsOver)
            {
                return mission;
            }
        }

        return null;
    }

    /// <summary>Updates the missions for victory. Returns true if enough of them are completed.</summary>
    /// <param name="mission">The mission that decides the battle. Null if the decision must wait for the next frame.</param>
    private bool UpdateSuccesses(out BattleMissionLS? mission)
    {
        switch (finishType)
        {
            case BMFinishTypeEnum.All:
                return UpdateAll(out mission);
            case BMFinishTypeEnum.Sequence:
                return UpdateSequence(out mission);
            case BMFinishTypeEnum.Any:
                mission = FindFirstCompleted(victoryMissions);
                return mission is not null;
            default:
                mission = null;
                return false;
        }
    }

    private bool UpdateAll(out BattleMissionLS? mission)
    {
        mission = null;
        var areAllCompleted = true;
        foreach (var victoryMission in victoryMissions)
        {
            // Only missions completed in an earlier frame can be the deciding one.
            if (victoryMission.IsOver)
            {
                mission = victoryMission;
                continue;
            }

            victoryMission.Update();
            areAllCompleted &= victoryMission.IsOver;
        }

        return areAllCompleted;
    }

    private bool UpdateSequence(out BattleMissionLS? mission)
    {
        mission = victoryMissions.Find(static candidate =>
        {
            candidate.Update();
            return !candidate.IsOver;
        });
        var areAllCompleted = mission is null;
        mission ??= victoryMissions[^1];
        if (mission != currentMission)
        {
            currentMission = mission;
            JudgeEvents.MissionStarted.Raise([mission]);
        }

        return areAllCompleted;
    }

    private void SetResult(BattleResultTypeEnum decision, BattleMissionLS? mission)
    {
        if (mission is null)
        {
            return;
        }

        var battleData = BattleRDataManager.Instance;

        // If ships have retreated, the player's fleet isn't destroyed.
        var hasLeft = mission.m_bmType == BMTypeEnum.PlayerAllDead
            && (SPManager.Instance.GetSPs(battleData.m_ownSideCampId)?.Exists(static ship =>
                ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0) ?? false);
        battleData.BMType = hasLeft ? BMTypeEnum.None : mission.m_bmType;
        battleData.BattleResultType = result = decision;
        BattleEvents.BattleDecided.Raise();
    }
}
