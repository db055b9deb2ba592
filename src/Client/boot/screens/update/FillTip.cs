using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps a glow image at the edge of an image that fills from the left. The glow must be a child of that image.
/// </summary>
[Authored]
public sealed class FillTip : Component, ILateUpdate
{
    public Image? Filled { get; set; }

    public void LateUpdate()
    {
        if (Exists(Filled))
        {
            var anchor = new Vector2(Filled.FillAmount, 0.5f);
            UiRect.Of(this).SetAnchors(anchor, anchor);
            UiRect.Of(this).AnchoredPosition = Vector2.Zero;
            Owner.GetComponent<Image>()!.Enabled = Filled.FillAmount is > 0f and < 1f;
        }
    }

    protected override void OnCreated() => UiRect.Of(this).Pivot = new Vector2(0.5f);
}
