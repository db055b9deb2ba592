/*
 * Loads the bundle and then the engine scene of the zone's current map, between LoadingBegin and
 * LoadingFinish. The publisher doesn't wait for it, so the map can be disposed during each await
 * and is checked again afterwards. Loads share one SceneChangeComponent on the process scene.
 */
using Orv.EventType;

namespace Orv;

/// <summary>Loads the scene of a map while the server sends the map's ships.</summary>
public sealed class SceneChangeStart_AddComponent : AEvent<SceneChangeStart>
{
    protected override void Run(SceneChangeStart a) => RunAsync(a.zoneScene).Coroutine();

    private static async OrvTask RunAsync(Scene zoneScene)
    {
        // Kept for the whole run, because CurrentScene() may return a newer map after an await.
        var map = zoneScene.CurrentScene()!;
        var resources = ResourcesComponent.Instance ?? throw new InvalidOperationException("There is no ResourcesComponent.");
        Game.EventSystem.Publish(new LoadingBegin { scene = map });
        try
        {
            var bundleName = map.Name.StringToAB().BundleNameToLower();
            await resources.LoadBundleAsync(bundleName);
            if (map.IsDisposed)
            {
                return;
            }

            // Only scenes with a bundle are maps; the application contains other scenes too.
            if (!resources.Contains(bundleName))
            {
                throw new InvalidOperationException($"There is no map {map.Name}.");
            }

            // Destroying the component of an earlier load completes its task, so that run resumes
            // instead of waiting forever.
            Game.Scene.RemoveComponent<SceneChangeComponent>();
            var sceneChange = Game.Scene.AddComponent<SceneChangeComponent>();
            try
            {
                await sceneChange.ChangeSceneAsync(map.Name);
            }
            finally
            {
                sceneChange.Dispose();
            }

            if (!map.IsDisposed)
            {
                map.AddComponent<OperaComponent>();
            }
        }
        finally
        {
            // Reached after an early return or an exception too, so a map that still exists gets
            // its LoadingFinish.
            if (!map.IsDisposed)
            {
                Game.EventSystem.Publish(new LoadingFinish { scene = map });
            }
        }
    }
}
