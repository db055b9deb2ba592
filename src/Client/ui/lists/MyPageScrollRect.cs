using FleetEngine;

namespace FleetClient;

/// <summary>Lets the scroll view beside it come to rest on whole pages of items.</summary>
[Scripted]
public class MyPageScrollRect : Component, IBeginDragHandler, IEndDragHandler, IFrameUpdate
{
    /// <summary>Items that make a page.</summary>
    [Authored]
    public int m_onePageCount = 1;

    /// <summary>Where the view stands for each page, from 0 to 1.</summary>
    private readonly List<float> m_listPageValue = [];

    private ScrollView? m_scrollRect;
    private bool m_isDrag;
    private float m_targetPos;
    private int m_nowindex;
    private float m_beginDragPos;

    /// <summary>Told of the page, counted from 1.</summary>
    protected Action<int>? m_refreshPageHandler { get; set; }

    private int m_maxPages => m_listPageValue.Count - 1;

    private float Position
    {
        get => m_scrollRect is not { } view ? 0f : view.IsHorizontal ? view.HorizontalPosition : view.VerticalPosition;
        set
        {
            if (m_scrollRect is { IsHorizontal: true } across)
            {
                across.HorizontalPosition = value;
            }
            else
            {
                m_scrollRect?.VerticalPosition = value;
            }
        }
    }

    /// <summary>Shows a page, counted from 1, or the nearest there is.</summary>
    public void SetPage(float page)
    {
        Prepare();
        var place = Math.Clamp(page - 1f, 0f, m_maxPages);
        m_nowindex = (int)MathF.Round(place);
        m_targetPos = m_listPageValue[m_nowindex];
        m_refreshPageHandler?.Invoke((int)(place + 1f));
    }

    public void Reset() => SetPage(1f);

    /// <summary>Counts the pages anew, after items have come or gone.</summary>
    public void ListPageValueInit()
    {
        var items = m_scrollRect?.Content?.Transform.ChildCount ?? 0;
        var last = items / Math.Max(1, m_onePageCount) - 1;
        m_listPageValue.Clear();
        m_listPageValue.Add(0f);
        for (var page = 1; page <= last; page++)
        {
            m_listPageValue.Add((float)page / last);
        }
    }

    public void OnBeginDrag(PointerEvent pointer) => (m_isDrag, m_beginDragPos) = (true, Position);

    public void OnEndDrag(PointerEvent pointer)
    {
        m_isDrag = false;
        var bias = m_scrollRect?.ScrollSensitivity ?? 0f;
        var end = Position + (Position > m_beginDragPos ? bias : -bias);
        var page = 0;
        for (var i = 1; i < m_listPageValue.Count; i++)
        {
            page = MathF.Abs(m_listPageValue[i] - end) < MathF.Abs(m_listPageValue[page] - end) ? i : page;
        }

        m_targetPos = m_listPageValue[page];
        if (page != m_nowindex)
        {
            m_nowindex = page;
            m_refreshPageHandler?.Invoke(page + 1);
        }
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (!m_isDrag && m_scrollRect is { } view && Position != m_targetPos)
        {
            Position += (m_targetPos - Position) * Maths.Clamp01(Clock.UnscaledDelta * view.DecelerationRate);
        }
    }

    protected override void OnStarted() => Prepare();

    protected override void OnDestroyed() => m_refreshPageHandler = null;

    private void Prepare()
    {
        if (m_scrollRect is not null)
        {
            return;
        }

        m_scrollRect = GetComponent<ScrollView>();

        // The view's own glide would pull against the one onto the page.
        m_scrollRect?.HasInertia = false;
        ListPageValueInit();
    }
}
