using FleetEngine;

namespace FleetClient;

/// <summary>Shows pictures of the content in an image, and holds the one that it shows.</summary>
public sealed class LoadedSprite(Image? image)
{
    private vorpack.Asset? held;
    private string? path;

    /// <summary>Without such a picture the image has none.</summary>
    public void Show(ResPathTypeEnum kind, string name)
    {
        if (path == (path = ResHelper.GetResPath(kind, name)))
        {
            return;
        }

        var before = held;
        held = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, ResDefine.RT_Sprite) : null;
        image?.Sprite = held?.asset as Sprite;
        before?.ReleaseIfLoaded();
    }

    public void Destroy()
    {
        held?.ReleaseIfLoaded();
        (held, path) = (null, null);
    }
}
