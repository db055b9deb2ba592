using vorpack;

namespace FleetClient;

/// <summary>Loads effect templates by type and name. Logs an error if either is missing.</summary>
public sealed class EffectLoadManger : BaseSingleton<EffectLoadManger>
{
    public void Init()
    {
    }

    public Asset? LoadAsset(string? resName, ResPathTypeEnum resPathType)
    {
        if (string.IsNullOrEmpty(resName))
        {
            Logger.LogErrorUnlimited("#client # 程序请检查 同步加载 传入非法特效资源 name = null");
            return null;
        }

        if (resPathType == ResPathTypeEnum.None)
        {
            Logger.LogErrorUnlimited($"#client # 程序请检查 同步加载 传入非法特效资源路径类型 resPathType = {resPathType}");
            return null;
        }

        return ResManager.Instance.LoadAsset(ResHelper.GetResPath(resPathType, resName), ResDefine.RT_GameObject);
    }

    /// <summary>Loads an effect template asynchronously.</summary>
    /// <param name="onLoad">Called when the load has ended, successfully or not.</param>
    /// <param name="isOld">Ignored; kept for compatibility.</param>
    public void LoadAssetAsync(
        string? resName, ResPathTypeEnum resPathType, Action<Asset>? onLoad, Func<string, bool>? isOld = null)
    {
        if (string.IsNullOrEmpty(resName))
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
            ResHelper.GetResPath(resPathType, resName), ResDefine.RT_GameObject, onLoad);
    }

    /// <summary>Does nothing: callers release the effects that they load.</summary>
    public void Clear()
    {
    }
}
