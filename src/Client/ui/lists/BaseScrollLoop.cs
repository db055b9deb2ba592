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
    private ScrollRectCus scrollRect = null!;
    private UiRect content = null!;
    private GridLayout grid = null!;
    private SceneObject item = null!;
    private ScrollCircle circle = null!;
    private Action<int, SceneObject>? createHandler;
    private Action<int, SceneObject>? dataHandler;

    /// <summary>The places; an entry always has the one of its index, counted round and round.</summary>
    private readonly List<ItemBase> slots = [];

    private int dataCount;

    /// <summary>The first line that has items.</summary>
    private int leadingLine;

    /// <summary>The items' names, each put together once.</summary>
    private string?[] names = [];

    public Vector2 ContentPosition
    {
        get => content.AnchoredPosition;
        set => content.AnchoredPosition = value;
    }

    /// <summary>There are more entries than places.</summary>
    private bool isRoll => slots.Count > 0 && dataCount >= circle.Count;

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
        (this.scrollRect, this.item, this.createHandler, this.dataHandler) = (scrollRect, item, createHandler, dataHandler);
        content = scrollRect.Content
            ?? throw new ArgumentException($"{scrollRect} has no content.", nameof(scrollRect));
        content.AnchoredPosition = Vector2.Zero;
        grid = content.Owner.GetOrAddComponent<GridLayoutGroupCus>();
        grid.Enabled = false;
        circle = new ScrollCircle(content, scrollRect.Viewport, grid);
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
        if (size != dataCount)
        {
            dataCount = size;
            names = new string?[size];
            circle.SetLength(size);
        }

        Fill();
    }

    /// <summary>Lets go of the view. The items stay with it.</summary>
    public void Destroy()
    {
        StopCreate();
        dataCount = 0;
        slots.Clear();
        scrollRect.RemoveAllListeners();
        (createHandler, dataHandler) = (null, null);
    }

    public void CallEvent(int index, SceneObject item) => dataHandler?.Invoke(index, item);

    /// <summary>Moves the items along after the content has moved or the window has another size.</summary>
    public void OnRefreshHandler(Vector2 position)
    {
        if (circle.WindowSize != scrollRect.Viewport.Size)
        {
            circle = new ScrollCircle(content, scrollRect.Viewport, grid);
            circle.SetLength(dataCount);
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
        while (slots.Count < Math.Min(dataCount, circle.Count))
        {
            slots.Add(new ItemBase());
        }

        leadingLine = isRoll ? circle.LeadingLine(leadingLine) : 0;
        Place(showsAll: true);
    }

    /// <summary>Gives each place its entry, and shows those that are new there, or all.</summary>
    private void Place(bool showsAll)
    {
        var first = leadingLine * circle.LineLength;
        for (var index = first; index < first + slots.Count; index++)
        {
            var slot = slots[index % slots.Count];
            var shown = index < dataCount ? index : -1;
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
        item.Owner.Name = names[slot.index] ??= $"{this.item.Name}{slot.index}";
        slot.Apply();
        CallEvent(slot.index, item.Owner);
    }
}
