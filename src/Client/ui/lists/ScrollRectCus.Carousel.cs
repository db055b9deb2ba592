using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Carousel mode: a row of overlapping items that get smaller towards the sides. The item nearest to the centre is
/// selected.
/// </summary>
public partial class ScrollRectCus
{
    /// <summary>Items with at least this scale are drawn in front of the others.</summary>
    private const float FrontScale = 0.96f;

    /// <summary>Distance between two items in UI units; negative to overlap.</summary>
    [Authored]
    public float gridSpace = -150f;

    [Authored]
    public bool isSnap;

    [Authored]
    public bool isScale;

    /// <summary>Scale of an item depending on its distance from the centre, in half view widths.</summary>
    [Authored]
    public Curve scaleCurve = new(new CurveKey(0f, 1f), new CurveKey(1f, 0.8f));

    private readonly List<UiRect> carouselItems = [];

    /// <summary>Centres of the items in the content, ignoring their scale.</summary>
    private readonly List<Vector2> itemCenters = [];

    private Vector2 scrollHalfSize;
    private Vector2 itemSize;
    private bool isCarouselReady;
    private int selectedIndex;

    /// <summary>Called with the number of the selected item, starting at 1.</summary>
    public Action<int>? OnSelectGridChanged { get; set; }

    /// <summary>Horizontal centre of the view, in the coordinates of the content.</summary>
    private float Middle => scrollHalfSize.X - (Content?.AnchoredPosition.X ?? 0f);

    /// <summary>
    /// Turns the children of the content into a carousel. Call after all of them have been created, and again after replacing
    /// them.
    /// </summary>
    public void InitScaleItem(Action<int>? onSelectGridChanged)
    {
        OnSelectGridChanged = onSelectGridChanged;
        if (Content is not { } content)
        {
            return;
        }

        if (!IsHorizontal || content.Pivot.X > 0f)
        {
            EngineLog.Error("目前只支持横向从左往右列表");
        }

        scrollHalfSize = Viewport.Size / 2f;
        carouselItems.Clear();
        itemCenters.Clear();
        selectedIndex = 0;
        for (var i = 0; i < content.Transform.ChildCount; i++)
        {
            if (content.Transform.GetChild(i).Owner is var item && Exists(item))
            {
                carouselItems.Add(UiRect.Of(item));
            }
        }

        if (carouselItems.Count == 0)
        {
            return;
        }

        // The content's size is no usable scroll limit here: it ends at the centre of the last item.
        Limits = ScrollLimits.None;
        Line(content);
        (isSnap, isScale) = (true, true);
        UpdateScale();
        isCarouselReady = true;
    }

    /// <summary>Scales the items, moves the central ones to the front and updates the selection.</summary>
    public void UpdateScale()
    {
        for (var i = 0; i < carouselItems.Count; i++)
        {
            var (item, center) = (carouselItems[i], itemCenters[i]);
            var distance = MathF.Abs(Middle - center.X);
            if (!item.Owner.Active || distance > scrollHalfSize.X + itemSize.X)
            {
                continue;
            }

            var scale = scaleCurve.Evaluate(distance / scrollHalfSize.X);
            item.Transform.LocalScale = new Vector3(scale, scale, 1f);
            item.AnchoredPosition = center + itemSize * new Vector2(-0.5f * scale, 0.5f * scale - 1f);
            if (scale >= FrontScale)
            {
                item.Transform.SetAsLastSibling();
            }
        }

        if (FindNearest() is >= 0 and var nearest && carouselItems[nearest].Transform.LocalScale.X >= FrontScale)
        {
            carouselItems[nearest].Transform.SetAsLastSibling();
        }

        UpdateSelectGrid();
    }

    /// <summary>Finds the item nearest to the centre and selects it, without scaling or moving the items.</summary>
    public void UpdateSelectGrid()
    {
        if (FindNearest() is >= 0 and var nearest && nearest != selectedIndex
            && MathF.Abs(Middle - itemCenters[nearest].X) <= scrollHalfSize.X + itemSize.X)
        {
            selectedIndex = nearest;
            OnSelectGridChanged?.Invoke(nearest + 1);
        }
    }

    private void UpdateSelection()
    {
        if (isScale)
        {
            UpdateScale();
        }
        else
        {
            UpdateSelectGrid();
        }
    }

    /// <summary>Arranges the items in a row. The first one is centred when the content is at position 0.</summary>
    private void Line(UiRect content)
    {
        itemSize = carouselItems[0].Size;
        var itemStep = itemSize.X + gridSpace;
        content.SetWidth(itemStep * (carouselItems.Count - 1));
        content.AnchoredPosition = content.AnchoredPosition with { X = 0f };
        for (var i = 0; i < carouselItems.Count; i++)
        {
            var position = new Vector2(scrollHalfSize.X - itemSize.X / 2f + itemStep * i, 0f);
            carouselItems[i].PlaceAt(Vector2.UnitY, position, carouselItems[i].Size);
            carouselItems[i].Transform.SetAsFirstSibling();
            itemCenters.Add(position + itemSize / 2f);
        }
    }

    /// <summary>Returns the index of the active item nearest to the centre; -1 if there is none.</summary>
    private int FindNearest()
    {
        var nearest = -1;
        var minDistance = float.MaxValue;
        for (var i = 0; i < carouselItems.Count; i++)
        {
            var distance = MathF.Abs(Middle - itemCenters[i].X);
            if (carouselItems[i].Owner.Active && distance < minDistance)
            {
                (nearest, minDistance) = (i, distance);
            }
        }

        return nearest;
    }
}
