using FleetEngine;

namespace FleetClient;

/// <summary>
/// Loads prefabs of maps by name and creates instances. Prefabs stay loaded for all maps until the session ends.
/// </summary>
public sealed class DungeonResManager : BaseManager<DungeonResManager>
{
    /// <summary>Preloaded assets of all types, by name.</summary>
    private readonly Dictionary<string, vorpack.Asset> preloadedAssets = [];

    /// <summary>Assets that were loaded on demand, by path.</summary>
    private readonly Dictionary<string, vorpack.Asset> onDemandAssets = [];

    public void Init() => m_isInit = true;

    public override void Destroy()
    {
        foreach (var handle in preloadedAssets.Values.Concat(onDemandAssets.Values))
        {
            handle.Release();
        }

        preloadedAssets.Clear();
        onDemandAssets.Clear();
        m_isInit = false;
    }

    /// <param name="isFoe">True to preload the enemy variant too.</param>
    public void PreLoadByRN(string? resourceName, ResPathTypeEnum resPathType, bool isFoe)
    {
        if (string.IsNullOrEmpty(resourceName))
        {
            return;
        }

        PreLoad(resourceName, resPathType);
        if (isFoe)
        {
            PreLoad(GetFoeName(resourceName), resPathType);
        }
    }

    /// <summary>
    /// Creates an instance of a prefab and loads the prefab if necessary. Returns null and logs an error if there is no such
    /// prefab.
    /// </summary>
    /// <param name="isFoe">True to prefer the enemy variant, if it was preloaded.</param>
    /// <param name="parent">Parent of the instance. Setting it here is faster than moving the instance later.</param>
    public SceneObject? GetResGOInstanceByRN(
        string resourceName, ResPathTypeEnum resPathType, bool isFoe, Transform? parent = null)
    {
        var prefab = (isFoe ? Find(GetFoeName(resourceName)) : null)
            ?? Find(resourceName)
            ?? LoadOnDemand(GetPath(resPathType, resourceName));
        if (prefab is null)
        {
            Logger.LogErrorUnlimited($"Dungeon Get Res fail : resourceName({resourceName})");
            return null;
        }

        var instance = SceneObject.Instantiate(prefab, parent);
        instance.Name = prefab.Name;
        return instance;
    }

    private void PreLoad(string name, ResPathTypeEnum resPathType)
    {
        if (preloadedAssets.ContainsKey(name))
        {
            return;
        }

        var path = GetPath(resPathType, name);
        var type = ResHelper.GetResType(resPathType);
        if (Load(path, type) is { } handle)
        {
            preloadedAssets[name] = handle;
        }
        else
        {
            Logger.LogErrorUnlimited(
                $"Dungeon PreLoad fail : resourceName({name}) : resPath({path}) : resType({type})");
        }
    }

    private SceneObject? Find(string name) =>
        preloadedAssets.GetValueOrDefault(name)?.asset is SceneObject prefab && EngineObject.Exists(prefab) ? prefab : null;

    private SceneObject? LoadOnDemand(string path)
    {
        if (!onDemandAssets.TryGetValue(path, out var handle) && Load(path, ResDefine.RT_GameObject) is { } loaded)
        {
            onDemandAssets[path] = handle = loaded;
        }

        return handle?.asset as SceneObject;
    }

    /// <summary>
    /// Loads an asset for the rest of the session. Null outside of a session, because nothing would release the asset.
    /// </summary>
    private vorpack.Asset? Load(string path, Type? type)
    {
        if (!m_isInit || type is null || !vorpack.Asset.IsAssetExist(path)
            || ResManager.Instance.LoadAsset(path, type) is not { } handle)
        {
            return null;
        }

        if (handle.asset is null)
        {
            handle.Release();
            return null;
        }

        return handle;
    }

    private static string GetFoeName(string name) => $"{name}_Foe";

    private static string GetPath(ResPathTypeEnum resPathType, string name)
    {
        switch (resPathType)
        {
            case ResPathTypeEnum.BattleSP or ResPathTypeEnum.BattleSkill or ResPathTypeEnum.BattleMisc
                or ResPathTypeEnum.BattleDrone or ResPathTypeEnum.DungeonMisc or ResPathTypeEnum.DungeonPlanet
                or ResPathTypeEnum.DungeonSP or ResPathTypeEnum.DungeonMat or ResPathTypeEnum.DungeonSkill
                or ResPathTypeEnum.HomeMisc or ResPathTypeEnum.LegionEMisc or ResPathTypeEnum.ReprisalMisc
                or ResPathTypeEnum.Map:
                return ResHelper.GetResPath(resPathType, name);
            default:
                Logger.LogErrorUnlimited($"Dungeon Res Path : can not find data : resPathType({resPathType})");
                return "";
        }
    }
}
