using Orv.EventType;

namespace Orv;

/// <summary>Shows the ships of maps, which have no battle behind them that would.</summary>
public sealed class AfterUnitCreate_ShowMapShip : AEvent<AfterUnitCreate>
{
    /// <summary>Maps are small beside battlefields.</summary>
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
        var model = (ship.TableConfig as Config.Spaceship)?.modelRN ?? "";
        var view = await loader.LoadGameObjectAsync(model, EAssetPathType.SpaceShipPrefab, ship.CancellationToken);
        if (view is null || ship.IsDisposed)
        {
            loader.RecycleGameObject(view);
            return;
        }

        // It goes with its ship, and never comes back.
        loader.Forget(view);
        view.Transform.LocalScale *= Scale;
        (view.Transform.Position, view.Transform.Rotation) = (ship.position, ship.rotation);
        ship.AddComponent<GameObjectComponent>().Init(view);
    }
}
