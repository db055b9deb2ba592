using vorpack;

namespace FleetClient;

/// <summary>
/// Loads the templates of effects by kind and name. A name or kind that is missing is an error in the log.
/// </summary>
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

    /// <param name="resName">The template's name.</param>
    /// <param name="resPathType">The template's kind.</param>
    /// <param name="onLoad">Told when the load has ended.</param>
    /// <param name="isOld">Kept for those who pass it; nothing asks it.</param>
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

    /// <summary>Nothing is held here: whoever loads an effect releases it.</summary>
    public void Clear()
    {
    }
}
