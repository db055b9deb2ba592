/*
 * Lends its image to the RapidBlurEffect of the UI camera and enables that effect, which fills the
 * image when the camera renders.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Shows a blurred screenshot of the UI in an image, taken when this component starts.</summary>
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
        // Stays hidden until OnRenderImage has set the picture and reactivates both.
        rawImage.Transform.Parent?.Owner.Active = false;
        blur.rawImage = rawImage;
        blur.ChangeEnabled();
    }

    protected override void OnDestroyed()
    {
        if (Exists(rawImage))
        {
            // Returns the temporary texture that the effect handed over.
            RenderTexture.Release(rawImage.Picture as RenderTexture);
        }
    }
}
