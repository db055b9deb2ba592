namespace FleetClient;

/// <summary>Condition for the arrival of a group in the enemy plan.</summary>
public sealed class NpcSPEquipCond
{
    private readonly NpcSPEquipCondTypeEnum conditionType;

    /// <summary>Threshold of the condition: milliseconds, number of ships or ship class id, depending on the type.</summary>
    private readonly int threshold;

    private readonly Area area;
    private readonly Predicate<Spaceship> isInArea;
    private Spaceship? watchedShip;
    private bool wasFulfilled;

    /// <param name="parameters">Type of the condition, followed by its parameters.</param>
    public NpcSPEquipCond(List<int> parameters)
    {
        conditionType = (NpcSPEquipCondTypeEnum)parameters.ElementAtOrDefault(0);
        threshold = parameters.ElementAtOrDefault(1);
        if (conditionType is NpcSPEquipCondTypeEnum.SPArriveArea or NpcSPEquipCondTypeEnum.PlayerSPArrive)
        {
            area = Area.Read([.. parameters.Skip(conditionType == NpcSPEquipCondTypeEnum.SPArriveArea ? 2 : 1)]);
        }
        else if (!Enum.IsDefined(conditionType))
        {
            JudgeLog.LogErrorOnce($"Npc SP Equip : can not find data : m_npcSPEquipCondTypeEnum({conditionType})");
        }

        isInArea = area.Contains;
    }

    /// <summary>
    /// True if the condition is met. Conditions for time and losses stay met; those for areas don't, as ships may leave.
    /// </summary>
    public bool Update() => conditionType switch
    {
        NpcSPEquipCondTypeEnum.None => true,
        NpcSPEquipCondTypeEnum.IntervalTime => wasFulfilled |=
            BattleTimeManager.Instance.GetFightingCumulativeTime() > BattleMathf.MillisecondToSecond(threshold),
        NpcSPEquipCondTypeEnum.EnemyNumBelow => wasFulfilled |=
            SPManager.Instance.GetAliveCount(BattleRDataManager.Instance.m_enemyCampId) < threshold,
        NpcSPEquipCondTypeEnum.SPArriveArea => (watchedShip ??= SPManager.Instance.GetSP(threshold)) is { } ship
            && area.Contains(ship),
        NpcSPEquipCondTypeEnum.PlayerSPArrive => SPManager.Instance.GetSPs(
            BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole)?.Exists(isInArea) ?? false,
        _ => false,
    };
}
