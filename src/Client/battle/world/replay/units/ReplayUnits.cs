using PB;

namespace Orv;

/// <summary>Makes the units of a recorded battle.</summary>
internal static class ReplayUnits
{
    /// <summary>None when its number is taken, of which the log tells: the rest of the record goes on.</summary>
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
