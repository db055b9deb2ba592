namespace FleetEngine;

/// <summary>Scroll bar. The value ranges from 0 to 1; the length of the handle shows the visible fraction.</summary>
[Authored]
public class Scrollbar : ValueBar
{
    private const float MinHandleLength = 48f;

    private float size = 0.2f;

    /// <summary>
    /// Visible fraction of the content, 0 to 1. The handle has a minimum length so that it can be grabbed.
    /// </summary>
    public float Size
    {
        get => size;
        set => Change(ref size, Maths.Clamp01(value));
    }

    protected override float HandleLength =>
        Way is { } track ? Math.Clamp(MinHandleLength / MathF.Max(track.Size[Axis], 1f), size, 1f) : size;

    protected override float ClampValue(float newValue) => Maths.Clamp01(newValue);

    protected override float GetValueAt(float fraction) => size < 1f ? fraction : Value;

    protected override void Show()
    {
        var length = HandleLength;
        var start = (IsReversed ? 1f - Value : Value) * (1f - length);
        SetAnchors(HandleRect, start, start + length);
    }
}
