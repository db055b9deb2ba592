using System.Numerics;

namespace FleetEngine;

/// <summary>Clips its children at the edges of its rectangle. Needs no additional draw calls.</summary>
[Authored]
public sealed class RectMask : Component
{
    private Vector4 padding;

    /// <summary>Inset of the clipping rectangle: left, bottom, right, top.</summary>
    public Vector4 Padding
    {
        get => padding;
        set
        {
            padding = value;
            UiSystem.Current.MarkChanged(UiRect.Of(this));
        }
    }

    internal Rect Area
    {
        get
        {
            var rect = UiRect.Of(this).Rect;
            return Rect.FromCorners(
                rect.Min + new Vector2(padding.X, padding.Y), rect.Max - new Vector2(padding.Z, padding.W));
        }
    }

    protected override void OnEnabled()
    {
        UiRect.Of(this).RectMask = this;
        UiSystem.Current.MarkChanged(UiRect.Of(this));
    }

    protected override void OnDisabled()
    {
        UiRect.Of(this).RectMask = null;
        UiSystem.Current.MarkChanged(UiRect.Of(this));
    }
}
