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

        if (unit.GetComponent<GameObjectComponent>() is { GameObject: { } rock } view)
        {
            view.GameObject = null;
            Break(unit, rock, loader);
        }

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

    /// <summary>Replaces an asteroid by its fragments. A model without fragments returns to its pool.</summary>
    private static void Break(Unit unit, SceneObject rock, ResLoaderComponent loader)
    {
        var model = rock.GetComponent<AeroliteDemolitionMC>();
        model?.Init(EntityManager.Instance.Get((int)unit.Id) as Element);
        model?.OnDemolition();
        if (model is { isDemolition: true })
        {
            loader.Forget(rock);
            EngineObject.Destroy(rock);
        }
        else
        {
            GameObjectCompomentSystem.GiveBack(rock);
        }
    }
}
