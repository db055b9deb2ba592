using System.Numerics;

namespace FleetEngine;

public enum ScrollLimits
{
    None,

    /// <summary>Content can be pulled beyond its ends and glides back.</summary>
    Elastic,

    Hard,
}

/// <summary>
/// Moves its content behind a window by dragging, flinging and the wheel. The content's anchored position may be
/// written from outside at any time; listeners and bars then follow in the same frame.
/// </summary>
[Authored]
public partial class ScrollView : Component,
    IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IWheelHandler, ILateUpdate
{
    private UiRect? content;
    private UiRect? viewport;
    private Scrollbar? horizontalBar;
    private Scrollbar? verticalBar;

    /// <summary>Told with the normalised position after the content moved or changed its size.</summary>
    public event Action<Vector2>? Scrolled;

    public UiRect? Content
    {
        get => Exists(content) ? content : null;
        set => content = value;
    }

    /// <summary>The window; the view's own rectangle unless set.</summary>
    public UiRect Viewport
    {
        get => Exists(viewport) ? viewport : UiRect.Of(this);
        set => viewport = value;
    }

    public bool IsHorizontal { get; set; } = true;

    public bool IsVertical { get; set; } = true;

    public ScrollLimits Limits { get; set; } = ScrollLimits.Elastic;

    /// <summary>About the seconds in which pulled content is back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool HasInertia { get; set; } = true;

    /// <summary>The share of its speed that flung content keeps after a second.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units for each notch of the wheel.</summary>
    public float ScrollSensitivity { get; set; } = 60f;

    public Scrollbar? HorizontalBar
    {
        get => horizontalBar;
        set => SetBar(ref horizontalBar, value, MoveByHorizontalBar);
    }

    public Scrollbar? VerticalBar
    {
        get => verticalBar;
        set => SetBar(ref verticalBar, value, MoveByVerticalBar);
    }

    /// <summary>Switches the bars off while all of the content is seen.</summary>
    public bool HidesIdleBars { get; set; }

    /// <summary>In units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>0 at the left and lower ends of the content, 1 at the right and upper ones.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(0), GetNormalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    /// <summary>The same for the axes alone.</summary>
    public float HorizontalPosition
    {
        get => GetNormalized(0);
        set => SetNormalized(0, value);
    }

    public float VerticalPosition
    {
        get => GetNormalized(1);
        set => SetNormalized(1, value);
    }

    public void StopMovement() => Velocity = Vector2.Zero;

    public void RemoveAllListeners() => Scrolled = null;

    protected override void OnEnabled() => shown = default;

    protected override void OnDisabled() => (isDragging, Velocity) = (false, Vector2.Zero);

    private void MoveByHorizontalBar(float value) => SetNormalized(0, value);

    private void MoveByVerticalBar(float value) => SetNormalized(1, value);

    private static void SetBar(ref Scrollbar? field, Scrollbar? bar, Action<float> move)
    {
        if (field is { } before)
        {
            before.ValueChanged -= move;
        }

        field = bar;
        if (bar is not null)
        {
            bar.ValueChanged += move;
        }
    }
}
