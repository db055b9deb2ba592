namespace FleetEngine;

/// <summary>Shows which part of something long is seen, and moves it. Its handle is as long as that part.</summary>
[Authored]
public class Scrollbar : Selectable, IPotentialDragHandler, IDragHandler
{
    private float value;
    private float size = 0.2f;
    private BarDirection direction;
    private UiRect? handle;
    private float grip;

    private const float ShortestHandle = 48f;

    /// <summary>Told after the value changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<float>? ValueChanged;

    /// <summary>0 at the beginning, 1 at the end.</summary>
    public float Value
    {
        get => value;
        set => Set(value, isSilent: false);
    }

    /// <summary>The handle's share of the bar. However small, the handle stays long enough to be taken hold of.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, Maths.Clamp01(value));
    }

    public BarDirection Direction
    {
        get => direction;
        set => Change(ref direction, value);
    }

    /// <summary>The bar is the handle's parent.</summary>
    public UiRect? HandleRect
    {
        get => handle;
        set => Change(ref handle, value);
    }

    public void SetSilently(float newValue) => Set(newValue, isSilent: true);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!CanInteract || !Exists(handle))
        {
            return;
        }

        var axis = direction.Axis();
        if (handle.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point) && handle.Rect.Contains(point))
        {
            grip = point[axis] - handle.Rect.Min[axis];
            return;
        }

        // A press beside the handle brings its middle there.
        grip = handle.Size[axis] / 2f;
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
        if (Exists(handle) && handle.Parent is { } way && size < 1f)
        {
            var share = BarDirections.ShareAt(
                way, direction.Axis(), pointer.Position, pointer.PressCamera, grip, HandleShare);
            Value = direction.IsReversed() ? 1f - share : share;
        }
    }

    private void Set(float newValue, bool isSilent)
    {
        newValue = Maths.Clamp01(newValue);
        if (newValue == value || float.IsNaN(newValue))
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

    private float HandleShare => Exists(handle) && handle.Parent is { } way
        ? Math.Clamp(ShortestHandle / MathF.Max(way.Size[direction.Axis()], 1f), size, 1f)
        : size;

    private void Show()
    {
        var share = HandleShare;
        var start = (direction.IsReversed() ? 1f - value : value) * (1f - share);
        BarDirections.Span(handle, direction.Axis(), start, start + share);
    }

    private void Change<T>(ref T field, T to)
    {
        if (!EqualityComparer<T>.Default.Equals(field, to))
        {
            field = to;
            Show();
        }
    }
}
