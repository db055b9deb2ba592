using System.Numerics;

namespace FleetEngine;

/// <summary>Tweens for UI objects. They are killed when the object is destroyed.</summary>
public static class UiTweens
{
    public static Tween AnchorMoveTo(this UiRect rect, Vector2 position, float duration) =>
        Tweens.To(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, position, duration)
            .SetOwner(rect);

    /// <summary>Moves an object horizontally. Changes only x, so y can be animated separately.</summary>
    public static Tween AnchorMoveXTo(this UiRect rect, float x, float duration) =>
        Tweens.To(
            () => rect.AnchoredPosition.X,
            value => rect.AnchoredPosition = rect.AnchoredPosition with { X = value }, x, duration)
            .SetOwner(rect);

    /// <summary>Moves an object vertically. Changes only y, so x can be animated separately.</summary>
    public static Tween AnchorMoveYTo(this UiRect rect, float y, float duration) =>
        Tweens.To(
            () => rect.AnchoredPosition.Y,
            value => rect.AnchoredPosition = rect.AnchoredPosition with { Y = value }, y, duration)
            .SetOwner(rect);

    public static Tween SizeDeltaTo(this UiRect rect, Vector2 size, float duration) =>
        Tweens.To(() => rect.SizeDelta, value => rect.SizeDelta = value, size, duration).SetOwner(rect);

    public static Tween FadeTo(this Graphic graphic, float alpha, float duration) =>
        Tweens.To(() => graphic.Color.A, value => graphic.Color = graphic.Color with { A = value }, alpha, duration)
            .SetOwner(graphic);

    public static Tween FadeTo(this CanvasGroup group, float alpha, float duration) =>
        Tweens.To(() => group.Alpha, value => group.Alpha = value, alpha, duration).SetOwner(group);

    public static Tween FillTo(this Image image, float amount, float duration) =>
        Tweens.To(() => image.FillAmount, value => image.FillAmount = value, amount, duration).SetOwner(image);

    /// <summary>Typewriter effect: shows a text character by character. Tags are applied from the start.</summary>
    public static Tween TypeTo(this Label label, string text, float duration)
    {
        var typewriterText = new TypewriterText(text, label.IsRich);
        return Tweens.FromTo(0, typewriterText.Length, duration, count => label.Text = typewriterText.GetPrefix(count)).SetOwner(
            label);
    }
}
