using PB;

namespace FleetClient;

public static class ProcessorFactory
{
    /// <summary>Creates the processor for a type of battle. Null if battles of this type can't be played.</summary>
    public static BaseProcessor? GetProcessor(FightType fightType, BattleNetTypeEnum battleNetType) => fightType switch
    {
        _ when battleNetType is not (BattleNetTypeEnum.OffLine or BattleNetTypeEnum.OnLine) => null,
        FightType.Guide => new GuideProcessor(battleNetType),
        FightType.PVE or FightType.Arena or FightType.UltraChallenge or FightType.Multiverse =>
            new NormalProcessor(battleNetType),
        FightType.Test => new TestProcessor(battleNetType),
        FightType.DeviceShow => new DeviceShowProcessor(battleNetType),
        _ when BattleRDataManager.Instance.IsLOGMode => new LOGProcessor(battleNetType),
        _ => null,
    };
}
