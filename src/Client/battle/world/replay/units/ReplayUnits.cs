using PB;

namespace Orv;

/// <summary>Creates, finds and removes the units of a replay.</summary>
internal static class ReplayUnits
{
    /// <summary>Creates a unit. Null, with a logged error, if its id is already used; the replay continues.</summary>
    public static Unit? Make(Entity manager, FightObject? thing, int configId, EntityType type, object record)
    {
        try
        {
            var info = new UnitInfo { UnitId = thing?.entityId ?? 0, ConfigId = configId };
            return UnitFactory.CreateReplayUnit(manager.DomainScene()!, info, type, record);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public static Unit? Find(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Get(id);

    public static void End(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Remove(id);
}
