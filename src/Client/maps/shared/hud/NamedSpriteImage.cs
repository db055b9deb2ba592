namespace FleetClient;

/// <summary>An image whose sprite is loaded by name. Shows the prefab's sprite until then.</summary>
internal sealed class NamedSpriteImage(ImageCus? image)
{
    private vorpack.Asset? loadedSprite;

    /// <summary>Shows an icon in its original size. Ignored if it doesn't exist.</summary>
    public void ShowIcon(string? name)
    {
        var path = ResHelper.GetBattleSpriteIconPath(name ?? "");
        if (string.IsNullOrEmpty(name) || !vorpack.Asset.IsAssetExist(path))
        {
            return;
        }

        var previousSprite = loadedSprite;
        loadedSprite = ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite);
        if (loadedSprite is { isDone: true, asset: FleetEngine.Sprite sprite })
        {
            image?.Sprite = sprite;
            image?.SetNativeSize();
        }

        previousSprite?.ReleaseIfLoaded();
    }

    public void Destroy()
    {
        loadedSprite?.ReleaseIfLoaded();
        loadedSprite = null;
    }
}
