namespace FleetClient;

/// <summary>What reinforcements wait for.</summary>
public enum NpcSPEquipCondTypeEnum
{
    None = 0, IntervalTime = 1, EnemyNumBelow = 2, SPArriveArea = 3, KillSP = 4, PlayerSPArrive = 5,
}
