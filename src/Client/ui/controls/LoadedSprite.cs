using FleetEngine;

namespace FleetClient;

/// <summary>Loads sprites into an image and keeps the current one loaded.</summary>
public sealed class LoadedSprite(Image? image)
{
    private vorpack.Asset? held;
    private (ResPathTypeEnum Kind, string? Name) shown;

    /// <summary>Loads and shows a sprite. If it doesn't exist, the image becomes empty.</summary>
    public void Show(ResPathTypeEnum kind, string name)
    {
        if (shown == (kind, name))
        {
            return;
        }

        shown = (kind, name);
        var (path, before) = (ResHelper.GetResPath(kind, name), held);
        held = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite) : null;
        image?.Sprite = held?.asset as Sprite;
        before?.ReleaseIfLoaded();
    }

    public void Destroy()
    {
        held?.ReleaseIfLoaded();
        (held, shown) = (null, default);
    }
}
