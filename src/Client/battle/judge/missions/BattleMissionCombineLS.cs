namespace FleetClient;

/// <summary>
/// Decides victory and defeat. The battle's settings determine how many missions are needed for victory. A single failure
/// condition means defeat.
/// </summary>
public sealed class BattleMissionCombineLS
{
    private readonly BMFinishTypeEnum finishType;
    private readonly List<BattleMissionLS> successes;
    private readonly List<BattleMissionLS> failures;
    private BattleResultTypeEnum result = BattleResultTypeEnum.None;
    private BattleMissionLS? current;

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
        successes = [.. targets.Select((row, i) => new BattleMissionLS(
            i, texts.ElementAtOrDefault(finishType == BMFinishTypeEnum.Sequence ? i : 0) ?? "", row))];
        failures = [.. ends.Where(static row => row.Length > 0).Select(static row => new BattleMissionLS(0, "", row))];
    }

    /// <summary>True if reinforcements can't prevent the victory. The decision may follow one frame later.</summary>
    public bool IsWon => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
        && successes.Count > 0 && successes.TrueForAll(static mission => mission.IsCertain);

    public void Update()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            UpdateTask();
        }
    }

    public void UpdateTask()
    {
        if (successes.Count == 0 || result != BattleResultTypeEnum.None)
        {
            return;
        }

        if (UpdateSuccesses(out var mission))
        {
            Decide(BattleResultTypeEnum.Victory, mission);
        }
        else if (FindFirstOver(failures) is { } failure)
        {
            Decide(BattleResultTypeEnum.Failure, failure);
        }
    }

    public void Destroy()
    {
        successes.ForEach(static mission => mission.Destroy());
        failures.ForEach(static mission => mission.Destroy());
        successes.Clear();
        failures.Clear();
        (current, result) = (null, BattleResultTypeEnum.None);
    }

    /// <summary>Finds the first completed mission. Later ones aren't updated.</summary>
    private static BattleMissionLS? FindFirstOver(List<BattleMissionLS> missions)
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
                mission = FindFirstOver(successes);
                return mission is not null;
            default:
                mission = null;
                return false;
        }
    }

    private bool UpdateAll(out BattleMissionLS? mission)
    {
        mission = null;
        var areAllOver = true;
        foreach (var one in successes)
        {
            // Only missions completed in an earlier frame can be the deciding one.
            if (one.IsOver)
            {
                mission = one;
                continue;
            }

            one.Update();
            areAllOver &= one.IsOver;
        }

        return areAllOver;
    }

    private bool UpdateSequence(out BattleMissionLS? mission)
    {
        mission = successes.Find(static one =>
        {
            one.Update();
            return !one.IsOver;
        });
        var areAllOver = mission is null;
        mission ??= successes[^1];
        if (mission != current)
        {
            current = mission;
            JudgeEvents.MissionBegun.Raise([mission]);
        }

        return areAllOver;
    }

    private void Decide(BattleResultTypeEnum decision, BattleMissionLS? mission)
    {
        if (mission is null)
        {
            return;
        }

        var records = BattleRDataManager.Instance;

        // If ships have retreated, the player's fleet isn't destroyed.
        var hasLeft = mission.m_bmType == BMTypeEnum.PlayerAllDead
            && (SPManager.Instance.GetSPs(records.m_ownSideCampId)?.Exists(static ship =>
                ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0) ?? false);
        records.BMType = hasLeft ? BMTypeEnum.None : mission.m_bmType;
        records.BattleResultType = result = decision;
        BattleEvents.Decided.Raise();
    }
}
