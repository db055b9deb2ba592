namespace FleetClient;

/// <summary>State while the battle, already set up, waits for its panel.</summary>
public sealed class LoadingSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Loading;
}
