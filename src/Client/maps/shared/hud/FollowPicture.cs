namespace FleetClient;

/// <summary>A picture of the HUD that some row names. It keeps what the template shows until there is one.</summary>
internal sealed class FollowPicture(ImageCus? image)
{
    private vorpack.Asset? held;

    /// <summary>Shows a picture among the icons, in its own size.</summary>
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
