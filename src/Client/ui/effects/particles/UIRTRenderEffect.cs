/*
 * Ties the effect's use to the enabled state: CreateEffect takes a reference for the image and
 * RemoveEffect returns it, after which UIEffectRenderManager can let an unused effect expire.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Shows an effect in an image while this component is enabled.</summary>
public sealed class UIRTRenderEffect : Component
{
    [Authored] public RawImageCus? rawImage;

    [Authored] public string effectName = "";

    [Authored] public float effectScale = 1f;

    protected override void OnEnabled()
    {
        if (effectName.Length > 0)
        {
            UIEffectRenderManager.Instance.CreateEffect(effectName, rawImage, effectScale);
        }
    }

    protected override void OnDisabled() => UIEffectRenderManager.Instance.RemoveEffect(effectName, rawImage);
}
