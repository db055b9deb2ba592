namespace FleetClient;

/// <summary>Condition for the arrival of a group in the enemy plan.</summary>
public sealed class NpcSPEquipCond
{
    private readonly NpcSPEquipCondTypeEnum type;

    /// <summary>Threshold of the condition: milliseconds, number of ships or ship class id, depending on the type.</summary>
    private readonly int number;

    private readonly Area area;
    private readonly Predicate<Spaceship> isInArea;
    private Spaceship? watched;
    private bool hasHeld;

    /// <param name="detail">Type of the condition, followed by its parameters.</param>
    public NpcSPEquipCond(List<int> detail)
    {
        type = (NpcSPEquipCondTypeEnum)detail.ElementAtOrDefault(0);
        number = detail.ElementAtOrDefault(1);
        if (type is NpcSPEquipCondTypeEnum.SPArriveArea or NpcSPEquipCondTypeEnum.PlayerSPArrive)
        {
            area = Area.Read([.. detail.Skip(type == NpcSPEquipCondTypeEnum.SPArriveArea ? 2 : 1)]);
        }
        else if (!Enum.IsDefined(type))
        {
            JudgeLog.Report($"Npc SP Equip : can not find data : m_npcSPEquipCondTypeEnum({type})");
        }

        isInArea = area.Holds;
    }

    /// <summary>
    /// True if the condition is met. Conditions for time and losses stay met; those for areas don't, as ships may leave.
    /// </summary>
    public bool Update() => type switch
    {
        NpcSPEquipCondTypeEnum.None => true,
        NpcSPEquipCondTypeEnum.IntervalTime => hasHeld |=
            BattleTimeManager.Instance.GetFightingCumulativeTime() > BattleMathf.MillisecondToSecond(number),
        NpcSPEquipCondTypeEnum.EnemyNumBelow => hasHeld |=
            SPManager.Instance.GetAliveCount(BattleRDataManager.Instance.m_enemyCampId) < number,
        NpcSPEquipCondTypeEnum.SPArriveArea => (watched ??= SPManager.Instance.GetSP(number)) is { } ship
            && area.Holds(ship),
        NpcSPEquipCondTypeEnum.PlayerSPArrive => SPManager.Instance.GetSPs(
            BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole)?.Exists(isInArea) ?? false,
        _ => false,
    };
}
