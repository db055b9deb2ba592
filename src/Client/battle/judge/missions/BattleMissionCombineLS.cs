namespace FleetClient;

/// <summary>Decides who has won: how many of the missions it takes is a matter of the battle, one defeat is enough.</summary>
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

    /// <param name="targets">What there is to do.</param>
    /// <param name="ends">What must not happen.</param>
    /// <param name="texts">One for each thing to do in a sequence, one for all otherwise.</param>
    public BattleMissionCombineLS(BMFinishTypeEnum finishType, int[][] targets, int[][] ends, string[] texts)
    {
        this.finishType = finishType;
        successes = [.. targets.Select((row, i) => new BattleMissionLS(
            i, texts.ElementAtOrDefault(finishType == BMFinishTypeEnum.Sequence ? i : 0) ?? "", row))];
        failures = [.. ends.Where(static row => row.Length > 0).Select(static row => new BattleMissionLS(0, "", row))];
    }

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

    /// <summary>Looks no further than the first one that is fulfilled.</summary>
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

    /// <param name="mission">The one that has decided it; none while that has to wait for the next frame.</param>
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
            // One that is fulfilled only now is not the one that counts.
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

        // Ships that have left are not lost.
        var hasLeft = mission.m_bmType == BMTypeEnum.PlayerAllDead
            && (SPManager.Instance.GetSPs(records.m_ownSideCampId)?.Exists(static ship =>
                ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0) ?? false);
        records.BMType = hasLeft ? BMTypeEnum.None : mission.m_bmType;
        records.BattleResultType = result = decision;
        BattleEvents.Decided.Raise();
    }
}
