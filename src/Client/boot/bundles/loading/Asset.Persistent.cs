using FleetEngine;
using Orv;

namespace vorpack;

/// <summary>The list of assets that the game's scripts keep loaded. The library only tells what is on it.</summary>
public abstract partial class Asset
{
    private const string PersistentList = "Assets/Res/Data/PersistentAssets.json";

    private static readonly List<string> persistentAssets = [];

    /// <summary>The same paths as parts of file names.</summary>
    private static readonly List<string> persistentLocalAssets = [];

    public static void InitPersistentAssets()
    {
        if (Load(PersistentList, typeof(TextAsset))?.asset is not TextAsset list)
        {
            return;
        }

        ClearPersistentAssets(); // each start reads the list again
        foreach (var path in JsonHelper.FromJson<string[]>(list.Text) ?? [])
        {
            persistentAssets.Add(path);
            persistentLocalAssets.Add(path.Replace(" ", "").Replace('/', '_').Replace('.', '_').ToLowerInvariant());
        }
    }

    public static bool IsPersistentAsset(string path) =>
        persistentAssets.Contains(path) || persistentLocalAssets.Exists(path.Contains);

    public static void ClearPersistentAssets()
    {
        persistentAssets.Clear();
        persistentLocalAssets.Clear();
    }
}
