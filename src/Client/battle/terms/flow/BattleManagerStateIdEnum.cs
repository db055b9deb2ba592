namespace FleetClient;

/// <summary>How far a battle has come.</summary>
public enum BattleManagerStateIdEnum
{
    None = 0, Loading = 1, LoadComplete = 2, Opening = 3, OpeningEnd = 4, Prepare = 5, Readied = 6, Fighting = 7,
    Ending = 8, End = 9,
}
