using FleetClient;
using FleetEngine;
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>
/// Creates the scene object of a new unit, at once if its assets are loaded. Creates none if the unit ends while they load.
/// </summary>
public sealed class AfterUnitCreate_CreateUnitView : AEvent<AfterUnitCreate>
{
    protected override void Run(AfterUnitCreate a)
    {
        if (Game.BattleScene?.GetComponent<ResLoaderComponent>() is { } loader)
        {
            RunAsync(a, loader).Coroutine();
        }
    }

    private static async OrvTask RunAsync(AfterUnitCreate a, ResLoaderComponent loader)
    {
        a.unit.Retain();
        await Show(a, a.unit, loader);
        a.unit.Release();
    }

    private static async OrvTask Show(AfterUnitCreate a, Unit unit, ResLoaderComponent loader)
    {
        if (unit.EntityType == EntityType.Orv_Bullet)
        {
            await BulletView.Create(unit, loader, a.isActive);
        }
        else if (!a.isSkillTest && unit.TableConfig is Config.Drone droneRow)
        {
            await CreateDrone(unit, droneRow, loader, a.isActive);
        }
        else if (await (a.isSkillTest ? LoadForTest(unit, loader) : Load(unit, loader)) is { } view)
        {
            view.Transform.SetParent(loader.ResRoot);
            AttachView(unit, view, null, null, a.isActive);
        }
    }

    /// <summary>Connects a scene object to its unit, or returns everything to the pools if the unit has ended.</summary>
    internal static void AttachView(Unit unit, SceneObject view, SceneObject? trail, AudioSource? sound, bool isActive)
    {
        if (unit.IsDisposed || unit.IsDead)
        {
            Game.BattleScene?.GetComponent<AudioComponent>()?.RecycleAudioPlayer(sound);
            if (trail is not null)
            {
                GameObjectCompomentSystem.Release(trail);
            }

            GameObjectCompomentSystem.Release(view);
            return;
        }

        view.Active = isActive;
        (view.Transform.Position, view.Transform.Rotation) = (unit.position, unit.rotation);
        unit.AddComponent<GameObjectComponent>(isFromPool: true).Init(view);
        var effects = Game.IsReplayMode
            ? unit.GetOrAddComponent<ReplayEffectComponent>() : unit.GetOrAddComponent<EffectComponent>(isFromPool: true);
        effects.Init(view, trail, sound);
    }

    /// <summary>Loads the model of a unit. Ships get an empty object, as the scene itself displays them.</summary>
    private static async OrvTask<SceneObject?> Load(Unit unit, ResLoaderComponent loader) => unit.TableConfig switch
    {
        Config.Spaceship => new SceneObject($"sp_{unit.Id}"),
        BattleElement { skillRN: { } name } =>
            await loader.LoadGameObjectAsync(name, EAssetPathType.BattleAerolite, unit.CancellationToken, isWait: true),
        _ => null,
    };

    /// <summary>Loads the model of a ship for the skill test, where the scene contains no ships.</summary>
    private static async OrvTask<SceneObject?> LoadForTest(Unit unit, ResLoaderComponent loader)
    {
        var view = unit.TableConfig is Config.Spaceship { modelRN: { } name }
            ? await loader.LoadGameObjectAsync(
                name, EAssetPathType.SpaceShipPrefab, unit.CancellationToken, isWait: true)
            : null;
        foreach (var partCollider in view?.GetComponentsInChildren<CollisionMC>() ?? [])
        {
            (partCollider.m_campId, partCollider.m_parentEI, partCollider.m_entityId) = (unit.CampId, (int)unit.Id, (int)unit.Id);
        }

        return view;
    }

    private static async OrvTask CreateDrone(Unit unit, Config.Drone droneRow, ResLoaderComponent loader, bool isActive)
    {
        if (await loader.LoadGameObjectAsync(
            droneRow.modelRN ?? "", EAssetPathType.BattleDrone, unit.CancellationToken, isWait: true) is not { } view)
        {
            return;
        }

        // Keep it hidden until the trail is loaded, as it is still at the centre of the battlefield.
        view.Active = false;
        var trail = loader.IsMaxCount() || string.IsNullOrEmpty(droneRow.trailRN) ? null
            : await loader.LoadGameObjectAsync(
                droneRow.trailRN, EAssetPathType.BattleDrone, unit.CancellationToken, isWait: true);
        trail?.Transform.SetParentAndReset(view.Transform);
        DroneColors.ApplySideColors(view, unit.campId);
        AttachView(unit, view, trail, null, isActive);
    }
}
