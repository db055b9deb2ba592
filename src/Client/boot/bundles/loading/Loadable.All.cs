namespace vorpack;

/// <summary>All loads together: taken further once a frame, and let go of when they are not used.</summary>
public abstract partial class Loadable
{
    /// <summary>Those to be taken further, or to be announced once more because somebody else asked.</summary>
    public static List<Loadable> Loading { get; } = [];

    /// <summary>Those that nobody holds.</summary>
    public static List<Loadable> Unused { get; } = [];

    public static Action<Loadable>? onLoad { get; set; }

    public static Action<Loadable>? onUnloaded { get; set; }

    /// <summary>
    /// Takes all loads further and lets go of what is not used, as long as there is time left in this frame.
    /// </summary>
    public static void UpdateAll()
    {
        // What is asked for meanwhile has its turn in the next frame.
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
        FleetEngine.Bundle.CloseAll(withAssets: true);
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
