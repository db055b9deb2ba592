using FleetEngine;

namespace FleetClient;

/// <summary>Fills a picture with the interface as it is when this appears, blurred.</summary>
public sealed class MaskEffect : Component
{
    private const string UICamera = "Main/Cameras/UICamera";

    [Authored]
    public RawImageCus? rawImage;

    protected override void OnStarted()
    {
        if (SceneObject.Find(UICamera)?.GetComponent<RapidBlurEffect>() is not { } blur || !Exists(rawImage))
        {
            return;
        }

        rawImage.Enabled = false;
        rawImage.Transform.Parent?.Owner.Active = false;
        blur.rawImage = rawImage;
        blur.ChangeEnabled();
    }

    protected override void OnDestroyed()
    {
        if (Exists(rawImage))
        {
            RenderTexture.Release(rawImage.Picture as RenderTexture);
        }
    }
}
