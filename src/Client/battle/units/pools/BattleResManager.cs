using FleetEngine;

namespace FleetClient;

/// <summary>
/// The templates of a battle, loaded once and held until it ends, and objects made from them. They are asked for by name:
/// one that was preloaded is found under it, whatever the kind. Enemies have a variant of their own where there is one.
/// </summary>
public sealed class BattleResManager : BaseManager<BattleResManager>
{
    /// <summary>By name, or by path for those that were loaded so.</summary>
    private readonly Dictionary<string, vorpack.Asset> handles = [];
    private readonly Dictionary<(ResPathTypeEnum Kind, string Name), vorpack.Asset?> pictures = [];

    /// <param name="parent">Unused: the objects stand with those who ask for them.</param>
    public void Init(Transform? parent)
    {
        SceneObjectPool.Instance.Init();
        m_isInit = true;
    }

    public void PreLoadByRNF(string resNameFull)
    {
        if (resNameFull.Length > 0)
        {
            FindByPath(resNameFull);
        }
    }

    /// <param name="isFoe">Whether the variant for enemies is needed too.</param>
    /// <param name="count">How many objects to make in advance.</param>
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

    /// <summary>None, with an error in the log, when there is no such template.</summary>
    public SceneObject? GetResGOInstanceByRNF(string resNameFull, Transform? parent = null) =>
        Make(FindByPath(resNameFull), parent);

    /// <summary>
    /// A waiting object as it was stored, or a new one. None when there is no template; one that wasn't preloaded needs
    /// its kind.
    /// </summary>
    public SceneObject? GetResGOInstanceByRN(string resourceName, ResPathTypeEnum resPathType, bool isFoe = false) =>
        (isFoe ? Take(GetResNameFoe(resourceName), resPathType) : null)
        ?? Take(resourceName, resPathType)
        ?? Make(Load(resourceName, ResHelper.GetResPath(resPathType, resourceName)), null);

    /// <summary>A picture that comes and goes all the time, such as that of a buff. None when there is no such one.</summary>
    public Sprite? GetSprite(string resourceName, ResPathTypeEnum resPathType)
    {
        if (m_isInit && !pictures.ContainsKey((resPathType, resourceName)))
        {
            var path = ResHelper.GetResPath(resPathType, resourceName);
            pictures[(resPathType, resourceName)] =
                vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite) : null;
        }

        return pictures.GetValueOrDefault((resPathType, resourceName))?.asset as Sprite;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        foreach (var handle in handles.Values.Concat(pictures.Values))
        {
            handle?.Release();
        }

        handles.Clear();
        pictures.Clear();
        SceneObjectPool.Instance.Destroy();
    }

    private void PreLoad(string name, ResPathTypeEnum resPathType, int count)
    {
        var path = ResHelper.GetResPath(resPathType, name);
        if (handles.ContainsKey(name) || Load(name, path) is not { } handle)
        {
            return;
        }

        for (var i = 0; i < count && Make(handle, null) is { } go; i++)
        {
            SceneObjectPool.Instance.Recycle(path, go);
        }
    }

    private vorpack.Asset? FindByPath(string path)
    {
        var handle = handles.GetValueOrDefault(path) ?? Load(path, path);
        if (handle is null)
        {
            Logger.LogErrorUnlimited($"Battle Res : load fail : resNameFull({path})");
        }

        return handle;
    }

    /// <summary>Without loading anything.</summary>
    private SceneObject? Take(string name, ResPathTypeEnum resPathType)
    {
        var path = ResHelper.GetResPath(resPathType, name);
        return (path.Length > 0 ? SceneObjectPool.Instance.Get(path) : null)
            ?? Make(handles.GetValueOrDefault(name), null);
    }

    /// <summary>Keeps what it has loaded until the battle ends, so there is nothing outside of one.</summary>
    private vorpack.Asset? Load(string key, string path)
    {
        if (!m_isInit || path.Length == 0 || !vorpack.Asset.IsAssetExist(path)
            || ResManager.Instance.LoadAsset(path, ResDefine.RT_GameObject) is not { } handle)
        {
            return null;
        }

        if (handle.asset is null)
        {
            handle.Release();
            return null;
        }

        return handles[key] = handle;
    }

    private static SceneObject? Make(vorpack.Asset? handle, Transform? parent)
    {
        if (handle?.asset is not SceneObject template)
        {
            return null;
        }

        var go = SceneObject.Instantiate(template, parent);
        go.Name = template.Name;
        return go;
    }
}
