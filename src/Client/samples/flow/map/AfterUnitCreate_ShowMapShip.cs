using Orv.EventType;

namespace Orv;

/// <summary>Creates the models of ships on maps. In battles, other code does that.</summary>
public sealed class AfterUnitCreate_ShowMapShip : AEvent<AfterUnitCreate>
{
    /// <summary>Model scale. Maps are much smaller than battlefields.</summary>
    private const float Scale = 0.13f;

    protected override void Run(AfterUnitCreate a)
    {
        if (a.unit.DomainScene() is { SceneType: SceneType.Current } map)
        {
            Show(a.unit, map.GetComponent<ResLoaderComponent>()!).Coroutine();
        }
    }

    private static async OrvTask Show(Unit ship, ResLoaderComponent loader)
    {
        var modelName = (ship.TableConfig as Config.Spaceship)?.modelRN ?? "";
        var view = await loader.LoadGameObjectAsync(modelName, EAssetPathType.SpaceShipPrefab, ship.CancellationToken);
        if (view is null || ship.IsDisposed)
        {
            loader.RecycleGameObject(view);
            return;
        }

        // The model is destroyed with its ship instead of returning to the loader's pool.
        loader.RemoveFromCount(view);
        view.Transform.LocalScale *= Scale;
        (view.Transform.Position, view.Transform.Rotation) = (ship.position, ship.rotation);
        ship.AddComponent<GameObjectComponent>().Init(view);
    }
}
