namespace FleetEngine;

/// <summary>Sets a value between two limits by dragging a handle, or by pressing anywhere along the way.</summary>
[Authored]
public class Slider : Selectable, IPotentialDragHandler, IDragHandler
{
    private float minimum;
    private float maximum = 1f;
    private float value;
    private bool isWhole;
    private BarDirection direction;
    private UiRect? fill;
    private UiRect? handle;
    private float grip;

    /// <summary>Told after the value changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<float>? ValueChanged;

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

    /// <summary>Takes whole numbers only.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set => Change(ref isWhole, value);
    }

    public float Value
    {
        get => value;
        set => Set(value, isSilent: false);
    }

    /// <summary>The value as a share of the way between the limits.</summary>
    public float NormalizedValue
    {
        get => maximum == minimum ? 0f : Maths.Clamp01((value - minimum) / (maximum - minimum));
        set => Value = minimum + (maximum - minimum) * Maths.Clamp01(value);
    }

    public BarDirection Direction
    {
        get => direction;
        set => Change(ref direction, value);
    }

    /// <summary>Stretched from the beginning to the value.</summary>
    public UiRect? FillRect
    {
        get => fill;
        set => Change(ref fill, value);
    }

    /// <summary>Stands at the value; the way it moves on is its parent's length.</summary>
    public UiRect? HandleRect
    {
        get => handle;
        set => Change(ref handle, value);
    }

    public void SetSilently(float newValue) => Set(newValue, isSilent: true);

    public void RemoveAllListeners() => ValueChanged = null;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        grip = 0f;
        if (!CanInteract)
        {
            return;
        }

        if (Exists(handle) && handle.ContainsScreenPoint(pointer.Position, pointer.PressCamera)
            && handle.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point))
        {
            grip = (point - handle.Rect.Center)[direction.Axis()];
            return;
        }

        Follow(pointer);
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (CanInteract)
        {
            Follow(pointer);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        var way = (Exists(handle) ? handle.Parent : Exists(fill) ? fill.Parent : null) ?? UiRect.Of(this);
        var share = BarDirections.ShareAt(way, direction.Axis(), pointer.Position, pointer.PressCamera, grip, 0f);
        NormalizedValue = direction.IsReversed() ? 1f - share : share;
    }

    private void Set(float newValue, bool isSilent)
    {
        newValue = Math.Clamp(newValue, MathF.Min(minimum, maximum), MathF.Max(minimum, maximum));
        newValue = isWhole ? MathF.Round(newValue) : newValue;
        if (newValue == value || !float.IsFinite(newValue))
        {
            return;
        }

        value = newValue;
        Show();
        if (!isSilent)
        {
            Callbacks.Raise(ValueChanged, value);
        }
    }

    private void Show()
    {
        var share = direction.IsReversed() ? 1f - NormalizedValue : NormalizedValue;
        BarDirections.Span(
            fill, direction.Axis(), direction.IsReversed() ? share : 0f, direction.IsReversed() ? 1f : share);
        BarDirections.Span(handle, direction.Axis(), share, share);
    }

    private void Change<T>(ref T field, T to)
    {
        field = to;
        SetSilently(value);
        Show();
    }
}
