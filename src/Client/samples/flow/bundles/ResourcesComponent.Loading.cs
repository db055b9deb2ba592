/*
 * Opens, counts and closes bundles, and fills the asset cache that GetAsset reads. Loading and
 * unloading both go through GetSortedDependencies, so one call changes the counts of a bundle and
 * of its dependencies. The synchronous path loads the assets while opening a bundle; the
 * asynchronous one opens it first, then loads them in LoadOneBundleAllAssets. Since the component
 * or an entry can be disposed during any await, the asynchronous methods check for that before
 * they store anything.
 */
using FleetEngine;

namespace Orv;

// Loading and unloading of bundles.
public sealed partial class ResourcesComponent
{
    private const int MaxLoadTime = 60000;
    private const int EditorPause = 100;

    /// <summary>Loads a bundle and its dependencies, or increments their reference counts.</summary>
    public void LoadBundle(string assetBundleName)
    {
        foreach (var name in GetSortedDependencies(assetBundleName.BundleNameToLower()))
        {
            if (name.Length > 0)
            {
                LoadOneBundle(name);
            }
        }
    }

    /// <summary>Like <see cref="LoadBundle"/>, but distributed over several frames, at least one per bundle.</summary>
    public async OrvTask LoadBundleAsync(string assetBundleName)
    {
        foreach (var name in GetSortedDependencies(assetBundleName.BundleNameToLower()))
        {
            if (name.Length == 0)
            {
                continue;
            }

            ABInfo? loadedBundle;
            // The lock makes a second caller wait until the bundle is registered, so that it only
            // raises the count. It is released before the assets are loaded, because
            // LoadOneBundleAllAssets waits for the same lock.
            using (await WaitForLock(name))
            {
                loadedBundle = IsDisposed ? null : await LoadOneBundleAsync(name);
            }

            // Null also means that the bundle was already loaded; its assets are then left to the
            // call that opened it.
            if (loadedBundle is not null)
            {
                await LoadOneBundleAllAssets(loadedBundle);
            }

            await TimerComponent.Instance!.WaitFrameAsync();
            if (IsDisposed)
            {
                return;
            }
        }
    }

    /// <summary>Decrements the reference counts of a bundle and its dependencies. Closes those that reach 0.</summary>
    /// <param name="unloadAssets">True to unload the assets loaded from them too.</param>
    public void UnloadBundle(string assetBundleName, bool unloadAssets = true)
    {
        // Call this once for each load of the same name, because every load raised the counts of
        // the whole list by one.
        foreach (var name in GetSortedDependencies(assetBundleName.BundleNameToLower()))
        {
            UnloadOneBundle(name, unloadAssets);
        }
    }

    /// <summary>Like <see cref="UnloadBundle"/>, but with one bundle per frame.</summary>
    public async OrvTask UnloadBundleAsync(string assetBundleName, bool unloadAssets = true)
    {
        var bundleName = assetBundleName.BundleNameToLower();
        foreach (var name in GetSortedDependencies(bundleName))
        {
            using (await WaitForLock(bundleName))
            {
                UnloadOneBundle(name, unloadAssets);
                await TimerComponent.Instance!.WaitFrameAsync();
            }
        }
    }

    /// <summary>Opens a bundle without loading its assets. Null if it is already loaded or can't be opened.</summary>
    public async OrvTask<ABInfo?> LoadOneBundleAsync(string assetBundleName)
    {
        var name = assetBundleName.BundleNameToLower();
        if (bundles.TryGetValue(name, out var bundleInfo))
        {
            // Null tells the caller that it didn't create the entry, though its reference is
            // counted.
            bundleInfo.RefCount++;
            return null;
        }

        if (!Define.IsAsync)
        {
            var loadedBundle = LoadFromEditor(name, $"Bundle not exist! BundleName: {name}");
            await TimerComponent.Instance!.WaitAsync(EditorPause);
            return loadedBundle;
        }

        var bundle = await AssetBundleHelper.EngineLoadBundleAsync(PathHelper.FindBundle(name));
        if (!IsDisposed)
        {
            return bundle is null ? null : Enter(name, bundle);
        }

        // The component was disposed while the bundle was opening. It isn't in the dictionary that
        // Dispose goes through, so it must be closed here.
        bundle?.Close(destroyAssets: true);
        return null;
    }

    /// <summary>Loads all assets of an open bundle. Ignored if they are already loaded.</summary>
    public async OrvTask LoadOneBundleAllAssets(ABInfo abInfo)
    {
        using (await WaitForLock(abInfo.Name))
        {
            // While this call waited for the lock, the bundle may have been unloaded or another
            // call may have loaded the assets.
            if (abInfo.IsDisposed || abInfo.AlreadyLoadAssets)
            {
                return;
            }

            // Bundles with scenes, and entries without a bundle, have no assets to load here but
            // are still marked as done.
            if (abInfo.AssetBundle is { Scenes.Count: 0 } bundle)
            {
                var assets = await AssetBundleHelper.EngineLoadAssetAsync(bundle);
                // Adding the assets of an entry that was unloaded meanwhile would put them back
                // into the cache after their removal.
                if (abInfo.IsDisposed)
                {
                    return;
                }

                AddResources(abInfo.Name, assets);
            }

            abInfo.AlreadyLoadAssets = true;
        }
    }

    /// <summary>
    /// The key is a hash code, so two names with the same hash also wait for each other.
    /// </summary>
    private static OrvTask<CoroutineLock> WaitForLock(string name) =>
        CoroutineLockComponent.Instance.Wait(CoroutineLockType.Resources, name.GetHashCode(), MaxLoadTime);

    /// <summary>
    /// Awake calls this directly for the manifest bundle, since dependencies can't be looked up
    /// before the manifest is loaded. A bundle file that can't be opened leaves no entry and no log
    /// message.
    /// </summary>
    private void LoadOneBundle(string assetBundleName)
    {
        var name = assetBundleName.BundleNameToLower();
        if (bundles.TryGetValue(name, out var bundleInfo))
        {
            bundleInfo.RefCount++;
        }
        else if (!Define.IsAsync)
        {
            LoadFromEditor(name, $"assets bundle not found: {name}");
        }
        else if (Bundle.Open(PathHelper.FindBundle(name)) is { } bundle)
        {
            if (bundle.Scenes.Count == 0)
            {
                AddResources(name, bundle.LoadAll(typeof(EngineObject)));
            }

            Enter(name, bundle);
        }
    }

    private void UnloadOneBundle(string assetBundleName, bool unloadAssets)
    {
        var name = assetBundleName.BundleNameToLower();
        // Unknown names are ignored. After two loads, the first call lowers the count from 2 to 1
        // and keeps the bundle; the second reaches 0 and removes it. Only the unloadAssets value
        // of that last call has an effect.
        if (bundles.TryGetValue(name, out var bundleInfo) && --bundleInfo.RefCount <= 0)
        {
            bundles.Remove(name);
            resourceCache.Remove(name);
            bundleInfo.Destroy(unloadAssets);
        }
    }

    /// <summary>
    /// Registers a bundle with a count of 1. Callers must have checked that the name is new,
    /// because Add throws on a duplicate.
    /// </summary>
    private ABInfo Enter(string name, Bundle? bundle)
    {
        var info = AddChild<ABInfo, string, Bundle?>(name, bundle);
        bundles.Add(name, info);
        return info;
    }

    /// <summary>
    /// If two assets of a bundle have the same name, the later one replaces the earlier one in the
    /// cache.
    /// </summary>
    private void AddResources(string name, IEnumerable<EngineObject> assets)
    {
        foreach (var asset in assets)
        {
            AddResource(name, asset.Name, asset);
        }
    }

    /// <summary>Loads the assets separately in an editor. Always null here, because there is none.</summary>
    private ABInfo? LoadFromEditor(string name, string errorMessage)
    {
        if (!Define.IsEditor)
        {
            return null;
        }

        var paths = Define.GetAssetPathsFromAssetBundle(name);
        if (paths.Length == 0)
        {
            Log.Error(errorMessage);
            return null;
        }

        foreach (var path in paths)
        {
            AddResource(name, Path.GetFileNameWithoutExtension(path), Define.LoadAssetAtPath(path)!);
        }

        // There is no bundle file behind this entry, so ABInfo.Destroy has nothing to close.
        return Enter(name, null);
    }
}
