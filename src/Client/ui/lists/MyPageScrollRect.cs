using FleetEngine;

namespace FleetClient;

/// <summary>Makes the scroll view on the same object stop at whole pages.</summary>
[Scripted]
public class MyPageScrollRect : Component, IBeginDragHandler, IEndDragHandler, IWheelHandler, IFrameUpdate
{
    /// <summary>Shortest pause, in seconds, after which the wheel turns another page.</summary>
    private const double WheelPause = 0.1;

    /// <summary>Number of items per page.</summary>
    [Authored]
    public int m_onePageCount = 1;

    /// <summary>Scroll position of each page, 0 to 1.</summary>
    private readonly List<float> places = [];

    private ScrollView? scrollRect;
    private bool isDrag;
    private float targetPos;
    private int current;
    private float beginDragPos;
    private double wheelTime = double.NegativeInfinity;

    /// <summary>Called with the new page number, starting at 1.</summary>
    protected Action<int>? m_refreshPageHandler { get; set; }

    private int LastPage => places.Count - 1;

    private float Position
    {
        get => scrollRect is not { } view ? 0f : view.IsHorizontal ? view.HorizontalPosition : view.VerticalPosition;
        set
        {
            if (scrollRect is { IsHorizontal: true } across)
            {
                across.HorizontalPosition = value;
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
        var place = Math.Clamp(page - 1f, 0f, LastPage);
        current = (int)MathF.Round(place);
        targetPos = places[current];
        m_refreshPageHandler?.Invoke((int)(place + 1f));
    }

    public void Reset() => SetPage(1f);

    /// <summary>Recalculates the pages. Call after items were added or removed.</summary>
    public void ListPageValueInit()
    {
        var items = scrollRect?.Content?.Transform.ChildCount ?? 0;
        var last = items / Math.Max(1, m_onePageCount) - 1;
        places.Clear();
        places.Add(0f);
        for (var page = 1; page <= last; page++)
        {
            places.Add((float)page / last);
        }
    }

    public void OnBeginDrag(PointerEvent pointer) => (isDrag, beginDragPos) = (true, Position);

    public void OnEndDrag(PointerEvent pointer)
    {
        isDrag = false;
        var bias = scrollRect?.ScrollSensitivity ?? 0f;
        var end = Position + (Position > beginDragPos ? bias : -bias);
        var page = 0;
        for (var i = 1; i < places.Count; i++)
        {
            page = MathF.Abs(places[i] - end) < MathF.Abs(places[page] - end) ? i : page;
        }

        targetPos = places[page];
        if (page != current)
        {
            current = page;
            m_refreshPageHandler?.Invoke(page + 1);
        }
    }

    /// <summary>
    /// Scrolls by one page per wheel step, or per swipe on a touchpad, which sends many steps. Without this, the view would
    /// return to the current page.
    /// </summary>
    public void OnWheel(PointerEvent pointer)
    {
        var isNext = Clock.UnscaledNow - wheelTime > WheelPause;
        wheelTime = Clock.UnscaledNow;
        if (isNext)
        {
            SetPage(current + 1 - MathF.Sign(pointer.Wheel));
        }
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (!isDrag && scrollRect is { } view && Position != targetPos)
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
