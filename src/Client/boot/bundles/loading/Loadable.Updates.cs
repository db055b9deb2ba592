namespace vorpack;

/// <summary>Updates all loads once per frame and unloads unused assets.</summary>
public abstract partial class Loadable
{
    /// <summary>
    /// Loads in progress. Also contains finished ones that were requested again and have to raise their events.
    /// </summary>
    public static List<Loadable> Loading { get; } = [];

    /// <summary>Assets without references, to be unloaded.</summary>
    public static List<Loadable> Unused { get; } = [];

    public static Action<Loadable>? onLoad { get; set; }

    public static Action<Loadable>? onUnloaded { get; set; }

    /// <summary>Updates all loads and unloads unused assets until the time limit of this frame is reached.</summary>
    public static void UpdateAll()
    {
        // Loads added during this loop are updated in the next frame.
        var remaining = Loading.Count;
        for (var i = 0; remaining > 0 && i < Loading.Count; remaining--)
        {
            if (Updater.busy)
            {
                return;
            }

            var loadable = Loading[i];
            loadable.Update();
            if (loadable.isDone)
            {
                Loading.RemoveAt(i);
                loadable.Complete();
            }
            else
            {
                i++;
            }
        }

        UnloadUnused();
    }

    public static void ClearAll()
    {
        Asset.ClearPersistentAssets();
        Loading.Clear();
        Unused.Clear();
        Asset.Cache.Clear();
        Bundle.Cache.Clear();
        Bundle.AssetBundles.Clear();
        Dependencies.Cache.Clear();
        RawAsset.Cache.Clear();
        FleetEngine.Bundle.CloseAll(destroyAssets: true);
    }

    private static void UnloadUnused()
    {
        for (var i = 0; i < Unused.Count && !Scene.IsLoadingOrUnloading(); )
        {
            if (Updater.busy)
            {
                return;
            }

            var loadable = Unused[i];
            if (!loadable.isDone)
            {
                i++;
                continue;
            }

            Unused.RemoveAt(i);
            if (loadable.reference.unused)
            {
                loadable.Unload();
            }
        }
    }
}
