/*
 * Replaces a demolished asteroid with a burst effect. Run lets only asteroids through and starts
 * RunAsync without waiting for it; that gives back the rock's object, loads the burst, places it
 * and returns it after the effect time.
 */
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>Lets an asteroid burst where it was.</summary>
public sealed class UnitDemolitionHandler : AEvent<UnitDemolition>
{
    private const string Effect = "Battle_Asteroid_Hit_05";
    private const int EffectTime = 6000;

    protected override void Run(UnitDemolition a)
    {
        if (a.unit.EntityType == EntityType.Orv_Aerolite)
        {
            RunAsync(a.unit).Coroutine();
        }
    }

    private static async OrvTask RunAsync(Unit unit)
    {
        if (Game.BattleScene?.GetComponent<ResLoaderComponent>() is not { } loader)
        {
            return;
        }

        if (unit.GetComponent<GameObjectComponent>() is { GameObject: { } rock } view)
        {
            // Cleared first, so that the view no longer refers to an object it has given back.
            view.GameObject = null;
            GameObjectCompomentSystem.GiveBack(rock);
        }

        // Read before the await, as the unit may change while the effect loads.
        var place = unit.position;
        if (await loader.LoadGameObjectAsync(Effect, EAssetPathType.BattleAeroliteHit) is not { } burst)
        {
            return;
        }

        burst.Transform.Position = place;
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync(EffectTime);
        }

        GameObjectCompomentSystem.GiveBack(burst);
    }
}
