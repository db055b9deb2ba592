using Orv.EventType;

namespace Orv;

/// <summary>Loads the scene of a map while the server sends the map's ships.</summary>
public sealed class SceneChangeStart_AddComponent : AEvent<SceneChangeStart>
{
    protected override void Run(SceneChangeStart a) => RunAsync(a.zoneScene).Coroutine();

    private static async OrvTask RunAsync(Scene zoneScene)
    {
        var map = zoneScene.CurrentScene()!;
        var bundles = ResourcesComponent.Instance ?? throw new InvalidOperationException("There is no ResourcesComponent.");
        Game.EventSystem.Publish(new LoadingBegin { scene = map });
        try
        {
            var bundle = map.Name.StringToAB().BundleNameToLower();
            await bundles.LoadBundleAsync(bundle);
            if (map.IsDisposed)
            {
                return;
            }

            // Only scenes with a bundle are maps; the application contains other scenes too.
            if (!bundles.Contains(bundle))
            {
                throw new InvalidOperationException($"There is no map {map.Name}.");
            }

            Game.Scene.RemoveComponent<SceneChangeComponent>();
            var change = Game.Scene.AddComponent<SceneChangeComponent>();
            try
            {
                await change.ChangeSceneAsync(map.Name);
            }
            finally
            {
                change.Dispose();
            }

            if (!map.IsDisposed)
            {
                map.AddComponent<OperaComponent>();
            }
        }
        finally
        {
            if (!map.IsDisposed)
            {
                Game.EventSystem.Publish(new LoadingFinish { scene = map });
            }
        }
    }
}
