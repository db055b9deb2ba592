using FleetEngine;

namespace FleetClient;

/// <summary>Makes the scroll view on the same object stop at whole pages.</summary>
[Scripted]
public class MyPageScrollRect : Component, IBeginDragHandler, IEndDragHandler, IWheelHandler, IFrameUpdate
{
    /// <summary>Shortest pause, in seconds, after which the wheel turns another page.</summary>
    private const double WheelPauseSeconds = 0.1;

    /// <summary>Number of items per page.</summary>
    [Authored]
    public int m_onePageCount = 1;

    /// <summary>Scroll position of each page, 0 to 1.</summary>
    private readonly List<float> pagePositions = [];

    private ScrollView? scrollRect;
    private bool isDragging;
    private float targetPos;
    private int currentPageIndex;
    private float beginDragPos;
    private double wheelTime = double.NegativeInfinity;

    /// <summary>Called with the new page number, starting at 1.</summary>
    protected Action<int>? m_refreshPageHandler { get; set; }

    private int LastPageIndex => pagePositions.Count - 1;

    private float Position
    {
        get => scrollRect is not { } view ? 0f : view.IsHorizontal ? view.HorizontalPosition : view.VerticalPosition;
        set
        {
            if (scrollRect is { IsHorizontal: true } horizontalView)
            {
                horizontalView.HorizontalPosition = value;
            }
            else
            {
                scrollRect?.VerticalPosition = value;
            }
        }
    }

    /// <summary>Scrolls to a page, starting at 1. Values out of range are limited.</summary>
    public void SetPage(float page)
    {
        Prepare();
        var position = Math.Clamp(page - 1f, 0f, LastPageIndex);
        currentPageIndex = (int)MathF.Round(position);
        targetPos = pagePositions[currentPageIndex];
        m_refreshPageHandler?.Invoke((int)(position + 1f));
    }

    public void Reset() => SetPage(1f);

    /// <summary>Recalculates the pages. Call after items were added or removed.</summary>
    public void ListPageValueInit()
    {
        var itemCount = scrollRect?.Content?.Transform.ChildCount ?? 0;
        var lastPageIndex = itemCount / Math.Max(1, m_onePageCount) - 1;
        pagePositions.Clear();
        pagePositions.Add(0f);
        for (var page = 1; page <= lastPageIndex; page++)
        {
            pagePositions.Add((float)page / lastPageIndex);
        }
    }

    public void OnBeginDrag(PointerEvent pointer) => (isDragging, beginDragPos) = (true, Position);

    public void OnEndDrag(PointerEvent pointer)
    {
        isDragging = false;
        var bias = scrollRect?.ScrollSensitivity ?? 0f;
        var endPosition = Position + (Position > beginDragPos ? bias : -bias);
        var nearestPage = 0;
        for (var i = 1; i < pagePositions.Count; i++)
        {
            nearestPage = MathF.Abs(pagePositions[i] - endPosition) < MathF.Abs(pagePositions[nearestPage] - endPosition) ? i
                : nearestPage;
        }

        targetPos = pagePositions[nearestPage];
        if (nearestPage != currentPageIndex)
        {
            currentPageIndex = nearestPage;
            m_refreshPageHandler?.Invoke(nearestPage + 1);
        }
    }

    /// <summary>
    /// Scrolls by one page per wheel step, or per swipe on a touchpad, which sends many steps. Without this, the view would
    /// return to the current page.
    /// </summary>
    public void OnWheel(PointerEvent pointer)
    {
        var isNewStep = Clock.UnscaledNow - wheelTime > WheelPauseSeconds;
        wheelTime = Clock.UnscaledNow;
        if (isNewStep)
        {
            SetPage(currentPageIndex + 1 - MathF.Sign(pointer.Wheel));
        }
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (!isDragging && scrollRect is { } view && Position != targetPos)
        {
            Position += (targetPos - Position) * Maths.Clamp01(Clock.UnscaledDelta * view.DecelerationRate);
        }
    }

    protected override void OnStarted() => Prepare();

    protected override void OnDestroyed() => m_refreshPageHandler = null;

    private void Prepare()
    {
        if (scrollRect is not null)
        {
            return;
        }

        scrollRect = GetComponent<ScrollView>();

        // Inertia would interfere with the scrolling to a page.
        scrollRect?.HasInertia = false;
        ListPageValueInit();
    }
}
