/*
 * Starts the loads that bring battle assets in before their first use. PreloadEffect passes names
 * on to PreloadPrefab, which runs Load to pool the object, while PreloadAudio asks the resource
 * loader directly. The loads run as coroutines that nobody awaits, so a caller returns without
 * knowing whether they are done. They carry the battle world's cancellation token, and without a
 * world nothing is loaded.
 */
namespace Orv;

public static partial class HotfixEntry
{
    /// <summary>Preloads the effect in the colours of both sides.</summary>
    private static void PreloadEffect(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return;
        }

        PreloadPrefab(name, EAssetPathType.BulletEffect);
        // A foe name that is null or equal to the name adds no second load.
        if (MonoBridge.World?.GetComponent<ResLoaderComponent>()?.FoeNameOf(name) is { } foes && foes != name)
        {
            PreloadPrefab(foes, EAssetPathType.BulletEffect);
        }
    }

    private static void PreloadPrefab(string? name, EAssetPathType pathType)
    {
        // An empty name is an error here, so callers with optional names must check them first.
        if (string.IsNullOrEmpty(name))
        {
            Log.Error($"HotfixEntry.PreloadPrefab : name IsNullOrEmpty : name({name}) : eAssetPathType({pathType})");
        }
        else if (MonoBridge.World is { } world && world.GetComponent<ResLoaderComponent>() is { } loader)
        {
            Load(loader, world, name, pathType).Coroutine();
        }
    }

    private static void PreloadAudio(string? name)
    {
        if (!string.IsNullOrEmpty(name) && MonoBridge.World is { } world)
        {
            world.GetComponent<ResLoaderComponent>()?.LoadAudioClipAsync(
                name, EAssetPathType.BattleAudioClip, world.CancellationToken, isPreloadMode: true, isWait: true).Coroutine();
        }
    }

    /// <summary>Loads an object and puts it into the pool, so that the first user gets it at once.</summary>
    private static async OrvTask Load(ResLoaderComponent loader, Scene world, string name, EAssetPathType pathType) =>
        loader.RecycleGameObject(await loader.LoadGameObjectAsync(
            name, pathType, world.CancellationToken, isPreloadMode: true, isWait: true));
}
