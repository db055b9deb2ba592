namespace FleetEngine;

/// <summary>Slider for a value in a range. The user can drag the handle or click anywhere on the track.</summary>
[Authored]
public class Slider : ValueBar
{
    private float minimum;
    private float maximum = 1f;
    private bool isWhole;
    private UiRect? fill;

    public float Minimum
    {
        get => minimum;
        set => Change(ref minimum, value);
    }

    public float Maximum
    {
        get => maximum;
        set => Change(ref maximum, value);
    }

    /// <summary>True to allow only integers.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set => Change(ref isWhole, value);
    }

    /// <summary>Position of the value between minimum and maximum, 0 to 1.</summary>
    public float NormalizedValue
    {
        get => maximum == minimum ? 0f : Maths.Clamp01((Value - minimum) / (maximum - minimum));
        set => Value = GetValueAt(Maths.Clamp01(value));
    }

    /// <summary>Part of the track that is filled up to the value.</summary>
    public UiRect? FillRect
    {
        get => Exists(fill) ? fill : null;
        set => Change(ref fill, value);
    }

    protected override UiRect? Way => base.Way ?? FillRect?.Parent ?? UiRect.Of(this);

    protected override float ClampValue(float newValue)
    {
        var limited = Math.Clamp(newValue, MathF.Min(minimum, maximum), MathF.Max(minimum, maximum));
        return isWhole ? MathF.Round(limited) : limited;
    }

    protected override float GetValueAt(float fraction) => minimum + (maximum - minimum) * fraction;

    protected override void Show()
    {
        var fraction = IsReversed ? 1f - NormalizedValue : NormalizedValue;
        SetAnchors(fill, IsReversed ? fraction : 0f, IsReversed ? 1f : fraction);
        SetAnchors(HandleRect, fraction, fraction);
    }
}
