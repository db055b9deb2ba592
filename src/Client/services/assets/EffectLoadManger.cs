using vorpack;

namespace FleetClient;

/// <summary>Loads effect templates by type and name. Logs an error if either is missing.</summary>
public sealed class EffectLoadManger : BaseSingleton<EffectLoadManger>
{
    public void Init()
    {
    }

    public Asset? LoadAsset(string? effectName, ResPathTypeEnum resPathType)
    {
        if (string.IsNullOrEmpty(effectName))
        {
            Logger.LogErrorUnlimited("#client # 程序请检查 同步加载 传入非法特效资源 name = null");
            return null;
        }

        if (resPathType == ResPathTypeEnum.None)
        {
            Logger.LogErrorUnlimited($"#client # 程序请检查 同步加载 传入非法特效资源路径类型 resPathType = {resPathType}");
            return null;
        }

        return ResManager.Instance.LoadAsset(ResHelper.GetResPath(resPathType, effectName), ResDefine.RT_GameObject);
    }

    /// <summary>Loads an effect template asynchronously.</summary>
    /// <param name="onLoaded">Called when the load has ended, successfully or not.</param>
    /// <param name="isOutdated">Ignored: the load can't be cancelled.</param>
    public void LoadAssetAsync(
        string? effectName, ResPathTypeEnum resPathType, Action<Asset>? onLoaded, Func<string, bool>? isOutdated = null)
    {
        if (string.IsNullOrEmpty(effectName))
        {
            Logger.LogErrorUnlimited("#client # 程序请检查 异步加载 传入非法特效资源name = null");
            return;
        }

        if (resPathType == ResPathTypeEnum.None)
        {
            Logger.LogErrorUnlimited($"#client # 程序请检查 异步加载 传入非法特效资源路径类型 resPathType = {resPathType}");
            return;
        }

        ResManager.Instance.LoadAssetAsync(
            ResHelper.GetResPath(resPathType, effectName), ResDefine.RT_GameObject, onLoaded);
    }

    /// <summary>Does nothing: callers release the effects that they load.</summary>
    public void Clear()
    {
    }
}
