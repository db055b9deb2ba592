using FleetEngine;

namespace FleetClient;

/// <summary>Lets the scroll view beside it come to rest on whole pages of items.</summary>
[Scripted]
public class MyPageScrollRect : Component, IBeginDragHandler, IEndDragHandler, IWheelHandler, IFrameUpdate
{
    /// <summary>Items that make a page.</summary>
    [Authored]
    public int m_onePageCount = 1;

    /// <summary>Where the view stands for each page, from 0 to 1.</summary>
    private readonly List<float> places = [];

    private ScrollView? scrollRect;
    private bool isDrag;
    private float targetPos;
    private int current;
    private float beginDragPos;

    /// <summary>Told of the page, counted from 1.</summary>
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

    /// <summary>Shows a page, counted from 1, or the nearest there is.</summary>
    public void SetPage(float page)
    {
        Prepare();
        var place = Math.Clamp(page - 1f, 0f, LastPage);
        current = (int)MathF.Round(place);
        targetPos = places[current];
        m_refreshPageHandler?.Invoke((int)(place + 1f));
    }

    public void Reset() => SetPage(1f);

    /// <summary>Counts the pages anew, after items have come or gone.</summary>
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

    /// <summary>Turns a page a notch; the view alone would come back.</summary>
    public void OnWheel(PointerEvent pointer) => SetPage(current + 1 - MathF.Sign(pointer.Wheel));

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

        // The view's own glide would pull against the one onto the page.
        scrollRect?.HasInertia = false;
        ListPageValueInit();
    }
}
