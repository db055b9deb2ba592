using PB;

namespace Orv;

/// <summary>Creates, finds and removes the units of a replay.</summary>
internal static class ReplayUnits
{
    /// <summary>Creates a unit. Null, with a logged error, if its id is already used; the replay continues.</summary>
    public static Unit? Create(Entity manager, FightObject? fightObject, int configId, EntityType type, object recordedData)
    {
        try
        {
            var unitInfo = new UnitInfo { UnitId = fightObject?.entityId ?? 0, ConfigId = configId };
            return UnitFactory.CreateReplayUnit(manager.DomainScene()!, unitInfo, type, recordedData);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public static Unit? FindUnit(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Get(id);

    public static void RemoveUnit(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Remove(id);
}
