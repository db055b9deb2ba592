using FleetEngine;

namespace FleetClient;

/// <summary>Loads sprites into an image and keeps the current one loaded.</summary>
public sealed class ImageSpriteLoader(Image? image)
{
    private vorpack.Asset? asset;
    private (ResPathTypeEnum Kind, string? Name) currentSprite;

    /// <summary>Loads and shows a sprite. If it doesn't exist, the image becomes empty.</summary>
    public void ShowSprite(ResPathTypeEnum pathType, string name)
    {
        if (currentSprite == (pathType, name))
        {
            return;
        }

        currentSprite = (pathType, name);
        var (path, previousAsset) = (ResHelper.GetResPath(pathType, name), asset);
        asset = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite) : null;
        image?.Sprite = asset?.asset as Sprite;
        previousAsset?.ReleaseIfLoaded();
    }

    public void Destroy()
    {
        asset?.ReleaseIfLoaded();
        (asset, currentSprite) = (null, default);
    }
}
