namespace FleetClient;

/// <summary>A trial of the player's own ships, which leads back to the dock.</summary>
public sealed class TestProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType)
{
    public override void HandleBMEndSS() => BattleLoadManager.Instance.EndBattle(-1);
}
