namespace FleetClient;

/// <summary>An image whose sprite is loaded by name. Shows the prefab's sprite until then.</summary>
internal sealed class FollowPicture(ImageCus? image)
{
    private vorpack.Asset? held;

    /// <summary>Shows an icon in its original size. Ignored if it doesn't exist.</summary>
    public void Show(string? name)
    {
        var path = ResHelper.GetBattleSpriteIconPath(name ?? "");
        if (string.IsNullOrEmpty(name) || !vorpack.Asset.IsAssetExist(path))
        {
            return;
        }

        var before = held;
        held = ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite);
        if (held is { isDone: true, asset: FleetEngine.Sprite sprite })
        {
            image?.Sprite = sprite;
            image?.SetNativeSize();
        }

        before?.ReleaseIfLoaded();
    }

    public void Destroy()
    {
        held?.ReleaseIfLoaded();
        held = null;
    }
}
