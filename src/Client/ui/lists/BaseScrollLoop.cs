using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A list with no more items than its window shows, however long the data: an item that leaves at one edge comes back at
/// the other and is filled anew. Cell size, spacing and padding are those of the grid on the view's content, whose
/// anchors say which way the list grows. All entries look alike; handlers get an index and the item.
/// </summary>
[Scripted]
public partial class BaseScrollLoop
{
    private ScrollRectCus m_scrollRect = null!;
    private UiRect m_contentTrans = null!;
    private GridLayout m_gridGroup = null!;
    private SceneObject m_item = null!;
    private ScrollCircle circle = null!;
    private Action<int, SceneObject>? m_createHandler;
    private Action<int, SceneObject>? m_dataHandler;

    /// <summary>The places; an entry always has the one of its index, counted round and round.</summary>
    private readonly List<ItemBase> m_funcMap = [];

    private int m_dataCount;

    /// <summary>The first line that has items.</summary>
    private int leadingLine;

    /// <summary>The items' names, each put together once.</summary>
    private string?[] names = [];

    public Vector2 ContentPosition
    {
        get => m_contentTrans.AnchoredPosition;
        set => m_contentTrans.AnchoredPosition = value;
    }

    /// <summary>There are more entries than places.</summary>
    private bool isRoll => m_funcMap.Count > 0 && m_dataCount >= circle.Count;

    /// <param name="scrollRect">The view; it has a grid on its content.</param>
    /// <param name="item">What all items are copies of. It is switched off.</param>
    /// <param name="createHandler">Told once of each new item.</param>
    /// <param name="dataHandler">Fills an item with an entry.</param>
    /// <param name="asyncCreate">Makes the items one after the other, not all in one frame.</param>
    /// <param name="needPlayAnim">Items of the first filling play their tweeners.</param>
    /// <param name="hasChildAnim">The item has tweeners of its own; otherwise it fades in.</param>
    public void Init(
        ScrollRectCus scrollRect, SceneObject item, Action<int, SceneObject>? createHandler,
        Action<int, SceneObject>? dataHandler, bool asyncCreate, bool needPlayAnim, bool hasChildAnim)
    {
        (m_scrollRect, m_item, m_createHandler, m_dataHandler) = (scrollRect, item, createHandler, dataHandler);
        m_contentTrans = scrollRect.Content
            ?? throw new ArgumentException($"{scrollRect} has no content.", nameof(scrollRect));
        m_contentTrans.AnchoredPosition = Vector2.Zero;
        m_gridGroup = m_contentTrans.Owner.GetOrAddComponent<GridLayoutGroupCus>();
        m_gridGroup.Enabled = false;
        circle = new ScrollCircle(m_contentTrans, scrollRect.Viewport, m_gridGroup);
        (scrollRect.IsVertical, scrollRect.IsHorizontal) = (circle.IsVertical, !circle.IsVertical);
        scrollRect.Scrolled += OnRefreshHandler;
        item.Active = false;
        InitCreation(asyncCreate, needPlayAnim, hasChildAnim);
    }

    /// <summary>
    /// Sets how many entries there are, and fills all items anew. The list stays where it is.
    /// </summary>
    public void SetCount(int size)
    {
        StopCreate();
        CountFilling();
        if (size != m_dataCount)
        {
            m_dataCount = size;
            names = new string?[size];
            circle.SetLength(size);
        }

        Fill();
    }

    /// <summary>Lets go of the view. The items stay with it.</summary>
    public void Destroy()
    {
        StopCreate();
        m_dataCount = 0;
        m_funcMap.Clear();
        m_scrollRect.RemoveAllListeners();
        (m_createHandler, m_dataHandler) = (null, null);
    }

    public void CallEvent(int index, SceneObject item) => m_dataHandler?.Invoke(index, item);

    /// <summary>Moves the items along after the content has moved or the window has another size.</summary>
    public void OnRefreshHandler(Vector2 position)
    {
        if (circle.WindowSize != m_scrollRect.Viewport.Size)
        {
            circle = new ScrollCircle(m_contentTrans, m_scrollRect.Viewport, m_gridGroup);
            circle.SetLength(m_dataCount);
            Fill();
        }
        else if (isRoll && circle.LeadingLine(leadingLine) is var line && line != leadingLine)
        {
            leadingLine = line;
            Place(showsAll: false);
        }
    }

    private void Fill()
    {
        while (m_funcMap.Count < Math.Min(m_dataCount, circle.Count))
        {
            m_funcMap.Add(new ItemBase());
        }

        leadingLine = isRoll ? circle.LeadingLine(leadingLine) : 0;
        Place(showsAll: true);
        StartCreate();
    }

    /// <summary>Gives each place its entry, and shows those that are new there, or all.</summary>
    private void Place(bool showsAll)
    {
        var first = leadingLine * circle.LineLength;
        for (var index = first; index < first + m_funcMap.Count; index++)
        {
            var slot = m_funcMap[index % m_funcMap.Count];
            var shown = index < m_dataCount ? index : -1;
            if (slot.index == shown && !showsAll)
            {
                continue;
            }

            (slot.index, slot.m_IsActive) = (shown, shown >= 0);
            if (shown >= 0)
            {
                slot.m_localPosition = circle.PlaceOf(index);
                SetItemActive(slot);
            }
            else if (slot.m_self is not null)
            {
                slot.Apply();
            }
        }
    }

    private void SetItemActive(ItemBase slot)
    {
        if (slot.m_self is not { } item)
        {
            Create(slot);
            return;
        }

        item.Owner.Active = true;
        item.Owner.Name = names[slot.index] ??= $"{m_item.Name}{slot.index}";
        slot.Apply();
        CallEvent(slot.index, item.Owner);
    }
}
