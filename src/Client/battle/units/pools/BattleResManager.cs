using FleetEngine;

namespace FleetClient;

/// <summary>
/// Loads templates and creates objects from them. Templates stay loaded until the end of the battle. They are found by name;
/// the path type is only needed if they weren't preloaded. Enemies may have their own variants.
/// </summary>
public sealed class BattleResManager : BaseManager<BattleResManager>
{
    /// <summary>Loaded templates by name, or by path if they were loaded by path.</summary>
    private readonly Dictionary<string, vorpack.Asset> templateAssets = [];
    private readonly Dictionary<(ResPathTypeEnum Kind, string Name), vorpack.Asset?> sprites = [];

    /// <param name="parent">Unused, as the objects are children of their users' objects.</param>
    public void Init(Transform? parent)
    {
        SceneObjectPool.Instance.Init();
        m_isInit = true;
    }

    public void PreLoadByRNF(string resNameFull)
    {
        if (resNameFull.Length > 0)
        {
            LoadByPath(resNameFull);
        }
    }

    /// <param name="isFoe">True to load the enemy's variant too.</param>
    /// <param name="count">Number of objects to create in advance.</param>
    public void PreLoadByRN(string resourceName, ResPathTypeEnum resPathType, bool isFoe = false, int count = 0)
    {
        if (resourceName.Length > 0)
        {
            PreLoad(resourceName, resPathType, count);
            if (isFoe)
            {
                PreLoad(GetResNameFoe(resourceName), resPathType, count);
            }
        }
    }

    public static string GetResNameFoe(string resName) => $"{resName}_Foe";

    /// <summary>
    /// Creates an object from the template with this path. Null, with a logged error, if there is no such template.
    /// </summary>
    public SceneObject? GetResGOInstanceByRNF(string resNameFull, Transform? parent = null) =>
        CreateInstance(LoadByPath(resNameFull), parent);

    /// <summary>
    /// Gets a pooled object in the state in which it was stored, or creates one. Null if there is no template.
    /// </summary>
    public SceneObject? GetResGOInstanceByRN(string resourceName, ResPathTypeEnum resPathType, bool isFoe = false) =>
        (isFoe ? GetLoadedInstance(GetResNameFoe(resourceName), resPathType) : null)
        ?? GetLoadedInstance(resourceName, resPathType)
        ?? CreateInstance(Load(resourceName, ResHelper.GetResPath(resPathType, resourceName)), null);

    /// <summary>
    /// Loads a frequently used sprite, such as a buff icon, and keeps it until the end of the battle. Null if there is none.
    /// </summary>
    public Sprite? GetSprite(string resourceName, ResPathTypeEnum resPathType)
    {
        if (m_isInit && !sprites.ContainsKey((resPathType, resourceName)))
        {
            var path = ResHelper.GetResPath(resPathType, resourceName);
            sprites[(resPathType, resourceName)] =
                vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite) : null;
        }

        return sprites.GetValueOrDefault((resPathType, resourceName))?.asset as Sprite;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        foreach (var templateAsset in templateAssets.Values.Concat(sprites.Values))
        {
            templateAsset?.Release();
        }

        templateAssets.Clear();
        sprites.Clear();
        SceneObjectPool.Instance.Destroy();
    }

    private void PreLoad(string name, ResPathTypeEnum resPathType, int count)
    {
        var path = ResHelper.GetResPath(resPathType, name);
        if (templateAssets.ContainsKey(name) || Load(name, path) is not { } templateAsset)
        {
            return;
        }

        for (var i = 0; i < count && CreateInstance(templateAsset, null) is { } instance; i++)
        {
            SceneObjectPool.Instance.Recycle(path, instance);
        }
    }

    private vorpack.Asset? LoadByPath(string path)
    {
        var templateAsset = templateAssets.GetValueOrDefault(path) ?? Load(path, path);
        if (templateAsset is null)
        {
            Logger.LogErrorUnlimited($"Battle Res : load fail : resNameFull({path})");
        }

        return templateAsset;
    }

    /// <summary>Gets an object from the pool or from a loaded template. Loads nothing.</summary>
    private SceneObject? GetLoadedInstance(string name, ResPathTypeEnum resPathType)
    {
        var path = ResHelper.GetResPath(resPathType, name);
        return (path.Length > 0 ? SceneObjectPool.Instance.Get(path) : null)
            ?? CreateInstance(templateAssets.GetValueOrDefault(name), null);
    }

    /// <summary>Loads a template until the end of the battle. Null outside battles.</summary>
    private vorpack.Asset? Load(string key, string path)
    {
        if (!m_isInit || path.Length == 0 || !vorpack.Asset.IsAssetExist(path)
            || ResManager.Instance.LoadAsset(path, ResDefine.RT_GameObject) is not { } templateAsset)
        {
            return null;
        }

        if (templateAsset.asset is null)
        {
            templateAsset.Release();
            return null;
        }

        return templateAssets[key] = templateAsset;
    }

    private static SceneObject? CreateInstance(vorpack.Asset? templateAsset, Transform? parent)
    {
        if (templateAsset?.asset is not SceneObject template)
        {
            return null;
        }

        var instance = SceneObject.Instantiate(template, parent);
        instance.Name = template.Name;
        return instance;
    }
}
