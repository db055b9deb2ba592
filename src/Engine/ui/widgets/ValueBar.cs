namespace FleetEngine;

/// <summary>Base class of sliders and scroll bars: a value, and a handle that can be dragged along its parent.</summary>
[Authored]
public abstract class ValueBar : Selectable, IPotentialDragHandler, IDragHandler
{
    private BarDirection direction;
    private UiRect? handle;
    private float value;
    private float dragOffset;

    /// <summary>Raised after the value changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<float>? ValueChanged;

    public float Value
    {
        get => value;
        set => Set(value, isSilent: false);
    }

    public BarDirection Direction
    {
        get => direction;
        set => Change(ref direction, value);
    }

    /// <summary>Handle whose position shows the value.</summary>
    public UiRect? HandleRect
    {
        get => Exists(handle) ? handle : null;
        set => Change(ref handle, value);
    }

    /// <summary>Axis along which the handle moves: 0 for horizontal, 1 for vertical.</summary>
    protected int Axis => (int)direction / 2;

    protected bool IsReversed => direction is BarDirection.RightToLeft or BarDirection.TopToBottom;

    /// <summary>Track along which the handle moves: its parent, unless overridden.</summary>
    protected virtual UiRect? Way => HandleRect?.Parent;

    /// <summary>Length of the handle as a fraction of the track.</summary>
    protected virtual float HandleLength => 0f;

    public void SetSilently(float newValue) => Set(newValue, isSilent: true);

    public void RemoveAllListeners() => ValueChanged = null;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!CanInteract)
        {
            return;
        }

        if (HandleRect is { } handle && handle.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point)
            && handle.Rect.Contains(point))
        {
            dragOffset = (point - handle.Rect.Center)[Axis];
            return;
        }

        // Clicking beside the handle moves its centre to the pointer.
        dragOffset = 0f;
        SetFromPointer(pointer);
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (CanInteract)
        {
            SetFromPointer(pointer);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        value = ClampValue(value);
        Show();
    }

    /// <summary>Clamps a value to the valid range.</summary>
    protected abstract float ClampValue(float newValue);

    /// <summary>Converts a position on the track (0 to 1) to a value.</summary>
    protected abstract float GetValueAt(float fraction);

    /// <summary>Updates the handle and other parts.</summary>
    protected abstract void Show();

    protected void Change<T>(ref T field, T newValue)
    {
        if (!EqualityComparer<T>.Default.Equals(field, newValue))
        {
            field = newValue;
            SetSilently(value);
            Show();
        }
    }

    /// <summary>Stretches a part between two fractions of its parent.</summary>
    protected void SetAnchors(UiRect? part, float from, float to)
    {
        if (Exists(part))
        {
            var (min, max) = (part.AnchorMin, part.AnchorMax);
            (min[Axis], max[Axis]) = (from, to);
            part.SetAnchors(min, max);
        }
    }

    private void SetFromPointer(PointerEvent pointer)
    {
        if (Way is { } track && track.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point))
        {
            var handleLength = HandleLength * track.Size[Axis];
            var fraction = (point[Axis] - dragOffset - handleLength / 2f - track.Rect.Min[Axis])
                / MathF.Max(track.Size[Axis] - handleLength, 1f);
            Value = GetValueAt(Maths.Clamp01(IsReversed ? 1f - fraction : fraction));
        }
    }

    private void Set(float newValue, bool isSilent)
    {
        newValue = !float.IsFinite(newValue) ? value : IsSetUp ? ClampValue(newValue) : newValue;
        if (newValue == value)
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
}

/// <summary>Direction in which the value increases.</summary>
public enum BarDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}
