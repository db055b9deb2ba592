namespace FleetClient;

/// <summary>Processor of test battles with the player's own ships. Returns to the dock at the end.</summary>
public sealed class TestProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType)
{
    public override void HandleBMEndSS() => BattleLoadManager.Instance.EndBattle(-1);
}
