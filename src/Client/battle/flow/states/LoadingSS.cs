namespace FleetClient;

/// <summary>The battle is set up and waits for its panel.</summary>
public sealed class LoadingSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Loading;
}
