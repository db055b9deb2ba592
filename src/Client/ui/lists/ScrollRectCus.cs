using FleetEngine;

namespace FleetClient;

/// <summary>
/// Scroll view used by all panels. If nested in another scroll view, it passes on drags in the other direction.
/// <see cref="InitScaleItem"/> turns it into a carousel.
/// </summary>
[Scripted]
public partial class ScrollRectCus : ScrollView, IFrameUpdate
{
    public enum Direction
    {
        Horizontal = 0,
        Vertical = 1,
    }

    private ScrollRectCus? outerView;
    private int dragPointerId;
    private Direction dragDirection;

    /// <summary>Position of the content in the previous frame. Null at first.</summary>
    private System.Numerics.Vector2? lastPosition;

    /// <summary>
    /// Callback for scrolling. Called once in the next frame, then in every frame in which the content has moved.
    /// </summary>
    public Action? OnScrollCB
    {
        get;
        set => (field, lastPosition) = (value, null);
    }

    /// <summary>Called when a drag starts in this view.</summary>
    public Action? OnScrollStartDrag { get; set; }

    private Direction direction => IsHorizontal ? Direction.Horizontal : Direction.Vertical;

    private bool IsForOuterView => Exists(outerView) && dragDirection != direction;

    public void InitOnScrollCB(Action? onScrollCB) => OnScrollCB = onScrollCB;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (Exists(outerView))
        {
            dragDirection = MathF.Abs(pointer.Delta.X) > MathF.Abs(pointer.Delta.Y)
                ? Direction.Horizontal
                : Direction.Vertical;
        }

        if (IsForOuterView)
        {
            UiEvents.Send<IBeginDragHandler>(outerView!.Owner, pointer, static (view, e) => view.OnBeginDrag(e));
            return;
        }

        OnScrollStartDrag?.Invoke();
        dragPointerId = pointer.PointerId;
        BreakSnap();
        base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (IsForOuterView)
        {
            UiEvents.Send<IDragHandler>(outerView!.Owner, pointer, static (view, e) => view.OnDrag(e));
        }
        else if (pointer.PointerId == dragPointerId)
        {
            base.OnDrag(pointer);
        }
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (IsForOuterView)
        {
            UiEvents.Send<IEndDragHandler>(outerView!.Owner, pointer, static (view, e) => view.OnEndDrag(e));
        }
        else if (pointer.PointerId == dragPointerId)
        {
            StartSnap();
            base.OnEndDrag(pointer);
        }
    }

    public override void OnWheel(PointerEvent pointer)
    {
        if (IsForOuterView)
        {
            UiEvents.Send<IWheelHandler>(outerView!.Owner, pointer, static (view, e) => view.OnWheel(e));
        }
        else
        {
            base.OnWheel(pointer);
        }
    }

    void IFrameUpdate.FrameUpdate()
    {
        UpdateSnap();
        if (Content is not { } content || content.AnchoredPosition == lastPosition)
        {
            return;
        }

        lastPosition = content.AnchoredPosition;
        if (isCarouselReady)
        {
            UpdateSelection();
        }

        OnScrollCB?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        outerView = Transform.Parent?.Owner.GetComponentInParent<ScrollRectCus>(includeInactive: true);
    }

    protected override void OnDestroyed()
    {
        (OnSelectGridChanged, OnScrollCB) = (null, null);
        base.OnDestroyed();
    }
}
