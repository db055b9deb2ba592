/*
 * Replaces the model of a demolished asteroid by its fragments and shows a hit effect in its place
 * for six seconds. RunAsync takes the model from the unit and lets Break dispose of it, then
 * loads, places and finally releases the effect.
 */
using FleetClient;
using FleetEngine;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>Shows the explosion of an asteroid.</summary>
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

        if (unit.GetComponent<GameObjectComponent>() is { GameObject: { } asteroid } view)
        {
            // Detaches the model from the unit first, as Break will destroy it or return it to the
            // pool.
            view.GameObject = null;
            Break(unit, asteroid, loader);
        }

        // Read before the load, since the unit may have ended when the effect arrives.
        var position = unit.position;
        if (await loader.LoadGameObjectAsync(Effect, EAssetPathType.BattleAeroliteHit) is not { } hitEffect)
        {
            return;
        }

        hitEffect.Transform.Position = position;
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync(EffectTime);
        }

        GameObjectCompomentSystem.Release(hitEffect);
    }

    /// <summary>Replaces an asteroid by its fragments. A model without fragments returns to its pool.</summary>
    private static void Break(Unit unit, SceneObject asteroid, ResLoaderComponent loader)
    {
        var demolition = asteroid.GetComponent<AeroliteDemolitionMC>();
        demolition?.Init(EntityManager.Instance.Get((int)unit.Id) as Element);
        demolition?.OnDemolition();
        // Checked after OnDemolition. A model without the component also takes the other branch.
        if (demolition is { isDemolition: true })
        {
            // A broken model is destroyed instead of released, so it is taken out of the loader's
            // count separately.
            loader.RemoveFromCount(asteroid);
            EngineObject.Destroy(asteroid);
        }
        else
        {
            GameObjectCompomentSystem.Release(asteroid);
        }
    }
}
