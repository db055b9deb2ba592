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
        var left = Loading.Count;
        for (var i = 0; left > 0 && i < Loading.Count; left--)
        {
            if (Updater.busy)
            {
                return;
            }

            var next = Loading[i];
            next.Update();
            if (next.isDone)
            {
                Loading.RemoveAt(i);
                next.Complete();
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

            var next = Unused[i];
            if (!next.isDone)
            {
                i++;
                continue;
            }

            Unused.RemoveAt(i);
            if (next.reference.unused)
            {
                next.Unload();
            }
        }
    }
}
