using FleetEngine;
using Orv;

namespace vorpack;

/// <summary>List of assets that Lua scripts keep loaded. The library only provides the list and doesn't use it.</summary>
public abstract partial class Asset
{
    private const string PersistentList = "Assets/Res/Data/PersistentAssets.json";

    private static readonly List<string> persistentAssets = [];

    /// <summary>Paths of the persistent assets in the form that appears in bundle file names.</summary>
    private static readonly List<string> persistentLocalAssets = [];

    public static void InitPersistentAssets()
    {
        if (Load(PersistentList, typeof(TextAsset))?.asset is not TextAsset list)
        {
            return;
        }

        ClearPersistentAssets(); // the list is read again at every startup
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
