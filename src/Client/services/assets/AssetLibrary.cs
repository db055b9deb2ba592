using FleetEngine;
using Orv;
using vorpack;
using Bundle = FleetEngine.Bundle;

namespace FleetClient;

/// <summary>
/// The client's assets by project path, from the bundles that ship with the application. Main thread only.
/// </summary>
public static class AssetLibrary
{
    private const string OneFile = "data.bin";

    private static readonly Dictionary<string, Bundle> Homes = [];

    /// <summary>Stands in front of the name of every file on the content server.</summary>
    public static string DownloadURL { get; set; } = "";

    /// <summary>
    /// Opens all bundles of the content that ContentBuilder made in this folder, unless they are open.
    /// </summary>
    /// <exception cref="IOException">There is no such content.</exception>
    public static void Open(string folder)
    {
        if (Homes.Values.Any(static home => home.IsOpen))
        {
            return;
        }

        var versions = Read<BuildVersions>(Path.Combine(folder, "versions.json"));
        var places = versions.streamingAssets.ToDictionary(static place => place.name);
        foreach (var manifest in versions.data.Select(group => Read<Manifest>(Path.Combine(folder, group.file))))
        {
            foreach (var record in manifest.bundles.Where(static record => !record.isRaw))
            {
                var place = places[record.GetFileName(manifest.bundleExtension)];
                var file = Path.Combine(folder, versions.binaryEnabled ? OneFile : place.name);
                if (Bundle.Open(file, (long)place.offset) is { } bundle)
                {
                    Add(bundle);
                }
            }
        }
    }

    public static void Add(Bundle bundle)
    {
        foreach (var path in bundle.Paths)
        {
            Homes[path] = bundle;
        }
    }

    public static bool Contains(string path) => Find(path) is not null;

    /// <summary>
    /// Loads an asset within the call; null, with an error in the log, when there is none of this path.
    /// </summary>
    public static AssetHandle? Load(string path, Type type) =>
        Known(path) is { } home ? new AssetHandle(path) { asset = home.Load(path, type), isDone = true } : null;

    /// <summary>Loads an asset over some frames, then tells the callback.</summary>
    public static AssetHandle? LoadAsync(string path, Type type, Action<AssetHandle>? completed)
    {
        if (Known(path) is not { } home)
        {
            return null;
        }

        var handle = new AssetHandle(path);
        var request = home.LoadAsync(path, type);
        request.Completed += () =>
        {
            (handle.asset, handle.isDone) = (request.Result, true);
            completed?.Invoke(handle);
        };
        return handle;
    }

    /// <summary>Loads a scene in the place of the others, or beside them.</summary>
    public static SceneHandle LoadSceneAsync(string path, Action<SceneHandle>? completed, bool additive)
    {
        var handle = new SceneHandle(path, Scenes.LoadAsync(path, additive));
        if (completed is not null)
        {
            CoroutineEx.Start(Tell());
        }

        return handle;

        System.Collections.IEnumerator Tell()
        {
            yield return handle;
            completed(handle);
        }
    }

    private static T Read<T>(string file) => JsonHelper.FromJson<T>(File.ReadAllText(file))!;

    private static Bundle? Find(string path) => Homes.GetValueOrDefault(path) is { IsOpen: true } home ? home : null;

    private static Bundle? Known(string path)
    {
        var home = Find(path);
        if (home is null)
        {
            EngineLog.Error($"FileNotFoundException {path}");
        }

        return home;
    }
}
