using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Scroll list that reuses its items: it creates only as many as fit into the view, and an item that leaves on one side
/// returns on the other with new data. Cell size, spacing and padding come from the grid on the scroll view's content,
/// the scroll direction from the content's anchors. The handlers receive the index and the item.
/// </summary>
[Scripted]
public partial class BaseScrollLoop
{
    private ScrollRectCus scrollRect = null!;
    private UiRect content = null!;
    private GridLayout grid = null!;
    private SceneObject item = null!;
    private ScrollLayout layout = null!;
    private Action<int, SceneObject>? createHandler;
    private Action<int, SceneObject>? dataHandler;

    /// <summary>Item slots. An entry always uses the slot at its index modulo the number of slots.</summary>
    private readonly List<ItemBase> slots = [];

    private int dataCount;

    /// <summary>Index of the first line that has items.</summary>
    private int leadingLine;

    /// <summary>Names of the items by index, cached to avoid allocations.</summary>
    private string?[] itemNames = [];

    public Vector2 ContentPosition
    {
        get => content.AnchoredPosition;
        set => content.AnchoredPosition = value;
    }

    /// <summary>True if there are enough entries to need scrolling.</summary>
    private bool isScrollable => slots.Count > 0 && dataCount >= layout.Count;

    /// <summary>Connects the list to its scroll view. Call <see cref="SetCount"/> afterwards to show entries.</summary>
    /// <param name="scrollRect">Scroll view with a grid on its content.</param>
    /// <param name="item">Template of the items. It is deactivated.</param>
    /// <param name="createHandler">Called once for each new item.</param>
    /// <param name="dataHandler">Called to fill an item with the data of an entry.</param>
    /// <param name="asyncCreate">True to create the items one after another instead of in one frame.</param>
    /// <param name="needPlayAnim">True to animate the items of the first filling.</param>
    /// <param name="hasChildAnim">True if the item has its own tweens. Otherwise it fades in.</param>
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
        layout = new ScrollLayout(content, scrollRect.Viewport, grid);
        (scrollRect.IsVertical, scrollRect.IsHorizontal) = (layout.IsVertical, !layout.IsVertical);
        scrollRect.Scrolled += OnRefreshHandler;
        item.Active = false;
        InitCreation(asyncCreate, needPlayAnim, hasChildAnim);
    }

    /// <summary>Sets the number of entries and refills all items. Keeps the scroll position.</summary>
    public void SetCount(int count)
    {
        StopCreate();
        IncrementFillCount();
        if (count != dataCount)
        {
            dataCount = count;
            itemNames = new string?[count];
            layout.SetLength(count);
        }

        FillSlots();
    }

    /// <summary>Disconnects from the scroll view. Doesn't destroy the items.</summary>
    public void Destroy()
    {
        StopCreate();
        dataCount = 0;
        slots.Clear();
        scrollRect.RemoveAllListeners();
        (createHandler, dataHandler) = (null, null);
    }

    public void CallEvent(int index, SceneObject item) => dataHandler?.Invoke(index, item);

    /// <summary>Updates the items after scrolling or after the size of the view has changed.</summary>
    public void OnRefreshHandler(Vector2 position)
    {
        if (layout.ViewportSize != scrollRect.Viewport.Size)
        {
            layout = new ScrollLayout(content, scrollRect.Viewport, grid);
            layout.SetLength(dataCount);
            FillSlots();
        }
        else if (isScrollable && layout.GetLeadingLine(leadingLine) is var newLeadingLine && newLeadingLine != leadingLine)
        {
            leadingLine = newLeadingLine;
            AssignEntries(isFullRefill: false);
        }
    }

    private void FillSlots()
    {
        while (slots.Count < Math.Min(dataCount, layout.Count))
        {
            slots.Add(new ItemBase());
        }

        leadingLine = isScrollable ? layout.GetLeadingLine(leadingLine) : 0;
        AssignEntries(isFullRefill: true);
    }

    /// <summary>
    /// Assigns entries to the slots. Refills only slots whose entry has changed, or all if <paramref name="isFullRefill"/> is
    /// true.
    /// </summary>
    private void AssignEntries(bool isFullRefill)
    {
        var firstIndex = leadingLine * layout.ItemsPerLine;
        for (var index = firstIndex; index < firstIndex + slots.Count; index++)
        {
            var slot = slots[index % slots.Count];
            var entryIndex = index < dataCount ? index : -1;
            if (slot.index == entryIndex && !isFullRefill)
            {
                continue;
            }

            (slot.index, slot.m_IsActive) = (entryIndex, entryIndex >= 0);
            if (entryIndex >= 0)
            {
                slot.m_localPosition = layout.GetPosition(index);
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
        item.Owner.Name = itemNames[slot.index] ??= $"{this.item.Name}{slot.index}";
        slot.Apply();
        CallEvent(slot.index, item.Owner);
    }
}
