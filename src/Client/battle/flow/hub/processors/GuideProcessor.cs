namespace FleetClient;

/// <summary>Processor of tutorial battles, which show no result.</summary>
public sealed class GuideProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType)
{
    public override void HandleBMEndSS()
    {
        BattleTimeManager.Instance.SetTimeScale(0f);
        BattleLoadManager.Instance.EndBattle(-1);
    }
}
