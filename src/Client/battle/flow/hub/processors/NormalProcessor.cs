namespace FleetClient;

/// <summary>Processor of missions and arena battles.</summary>
public sealed class NormalProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType);
