using System.Numerics;

namespace FleetEngine;

public enum ScrollLimits
{
    None,

    /// <summary>Content can be dragged beyond its ends and springs back.</summary>
    Elastic,

    Hard,
}

/// <summary>
/// Scrolls its content by dragging, inertia or the mouse wheel. You can also set the content's anchored position; events
/// and scroll bars are updated in the same frame.
/// </summary>
[Authored]
public partial class ScrollView : Component,
    IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IWheelHandler, ILateUpdate
{
    private UiRect? content;
    private UiRect? viewport;
    private Scrollbar? horizontalBar;
    private Scrollbar? verticalBar;

    /// <summary>Raised after the content moved or changed its size. Passes the normalised position.</summary>
    public event Action<Vector2>? Scrolled;

    public UiRect? Content
    {
        get => Exists(content) ? content : null;
        set => content = value;
    }

    /// <summary>Visible area. Defaults to the rectangle of this object.</summary>
    public UiRect Viewport
    {
        get => Exists(viewport) ? viewport : UiRect.Of(this);
        set => viewport = value;
    }

    public bool IsHorizontal { get; set; } = true;

    public bool IsVertical { get; set; } = true;

    public ScrollLimits Limits { get; set; } = ScrollLimits.Elastic;

    /// <summary>Approximate time in seconds for the content to spring back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool HasInertia { get; set; } = true;

    /// <summary>Fraction of the speed that remains after one second of inertia.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Distance that one notch of the mouse wheel scrolls, in units.</summary>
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

    /// <summary>True to hide scroll bars that aren't needed.</summary>
    public bool HidesIdleBars { get; set; }

    /// <summary>Speed of the content in units per second, from dragging and inertia.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Scroll position: 0 at the left and bottom end of the content, 1 at the right and top end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(0), GetNormalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    /// <summary>Horizontal part of <see cref="NormalizedPosition"/>.</summary>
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

    protected override void OnEnabled() => lastScrollState = default;

    protected override void OnDisabled() => (isDragging, Velocity) = (false, Vector2.Zero);

    private void MoveByHorizontalBar(float value) => SetNormalized(0, value);

    private void MoveByVerticalBar(float value) => SetNormalized(1, value);

    private static void SetBar(ref Scrollbar? field, Scrollbar? bar, Action<float> onValueChanged)
    {
        if (field is { } previousBar)
        {
            previousBar.ValueChanged -= onValueChanged;
        }

        field = bar;
        if (bar is not null)
        {
            bar.ValueChanged += onValueChanged;
        }
    }
}
