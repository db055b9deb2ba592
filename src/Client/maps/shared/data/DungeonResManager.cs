using FleetEngine;

namespace FleetClient;

/// <summary>
/// The templates of maps by their names, and objects made from them. What one map has loaded serves the next one too; all
/// of it is given back when the session ends.
/// </summary>
public sealed class DungeonResManager : BaseManager<DungeonResManager>
{
    /// <summary>What was preloaded, whatever its kind.</summary>
    private readonly Dictionary<string, vorpack.Asset> preloaded = [];

    /// <summary>What had to be loaded when it was needed, by path.</summary>
    private readonly Dictionary<string, vorpack.Asset> late = [];

    public void Init() => m_isInit = true;

    public override void Destroy()
    {
        foreach (var handle in preloaded.Values.Concat(late.Values))
        {
            handle.Release();
        }

        preloaded.Clear();
        late.Clear();
        m_isInit = false;
    }

    /// <param name="isFoe">Whether the variant for enemies is needed too.</param>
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
    /// A new object that is the caller's; none, with an error in the log, when there is no such template.
    /// What wasn't preloaded is loaded now.
    /// </summary>
    /// <param name="isFoe">Whether the variant for enemies is preferred, if it was preloaded.</param>
    /// <param name="parent">Where it is made; one that moves there later costs more.</param>
    public SceneObject? GetResGOInstanceByRN(
        string resourceName, ResPathTypeEnum resPathType, bool isFoe, Transform? parent = null)
    {
        var template = (isFoe ? Find(GetFoeName(resourceName)) : null)
            ?? Find(resourceName)
            ?? LoadLate(GetPath(resPathType, resourceName));
        if (template is null)
        {
            Logger.LogErrorUnlimited($"Dungeon Get Res fail : resourceName({resourceName})");
            return null;
        }

        var go = SceneObject.Instantiate(template, parent);
        go.Name = template.Name;
        return go;
    }

    private void PreLoad(string name, ResPathTypeEnum resPathType)
    {
        if (preloaded.ContainsKey(name))
        {
            return;
        }

        var path = GetPath(resPathType, name);
        var type = ResHelper.GetResType(resPathType);
        if (Load(path, type) is { } handle)
        {
            preloaded[name] = handle;
        }
        else
        {
            Logger.LogErrorUnlimited(
                $"Dungeon PreLoad fail : resourceName({name}) : resPath({path}) : resType({type})");
        }
    }

    private SceneObject? Find(string name) =>
        preloaded.GetValueOrDefault(name)?.asset is SceneObject template && EngineObject.Exists(template) ? template : null;

    private SceneObject? LoadLate(string path)
    {
        if (!late.TryGetValue(path, out var handle) && Load(path, ResDefine.RT_GameObject) is { } loaded)
        {
            late[path] = handle = loaded;
        }

        return handle?.asset as SceneObject;
    }

    /// <summary>Nobody would give back what comes outside of a session.</summary>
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
