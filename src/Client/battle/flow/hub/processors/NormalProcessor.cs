namespace FleetClient;

/// <summary>Missions and arenas.</summary>
public sealed class NormalProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType);
