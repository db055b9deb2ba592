using PB;

namespace FleetClient;

public static class ProcessorFactory
{
    /// <summary>None for a kind of battle that cannot be fought.</summary>
    public static BaseProcessor? GetProcessor(FightType fightType, BattleNetTypeEnum battleNetType) => null;
}
