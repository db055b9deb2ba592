using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The carousel: a row of items that overlap, smaller the farther they are from the middle. The one nearest to the
/// middle is the selected one.
/// </summary>
public partial class ScrollRectCus
{
    /// <summary>Items of this scale are drawn in front of all others.</summary>
    private const float FrontScale = 0.96f;

    /// <summary>Between two items; below zero they overlap.</summary>
    [Authored]
    public float gridSpace = -150f;

    [Authored]
    public bool isSnap;

    [Authored]
    public bool isScale;

    /// <summary>An item's scale by its distance from the middle in halves of the window.</summary>
    [Authored]
    public Curve scaleCurve = new(new CurveKey(0f, 1f), new CurveKey(1f, 0.8f));

    private readonly List<UiRect> gridList = [];

    /// <summary>In the content, as if no item were scaled.</summary>
    private readonly List<Vector2> gridCenterList = [];

    private Vector2 scrollHalfSize;
    private Vector2 gridSize;
    private bool isInited;
    private int curSelectIndex;

    /// <summary>Told of the selected item, counted from 1.</summary>
    public Action<int>? OnSelectGridChanged { get; set; }

    /// <summary>Where the middle of the window is in the content.</summary>
    private float Middle => scrollHalfSize.X - (Content?.AnchoredPosition.X ?? 0f);

    /// <summary>Makes the content's children a carousel. To be called once, when all are there.</summary>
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
        for (var i = 0; i < content.Transform.ChildCount; i++)
        {
            gridList.Add(UiRect.Of(content.Transform.GetChild(i).Owner));
        }

        if (gridList.Count == 0)
        {
            return;
        }

        // The content ends where its last item is in the middle, so it is no use as a limit.
        Limits = ScrollLimits.None;
        Line(content);
        (isSnap, isScale) = (true, true);
        UpdateScale();
        isInited = true;
        curSelectIndex = 0;
    }

    /// <summary>Scales the items, brings the middle ones to the front and tells of another selection.</summary>
    public void UpdateScale()
    {
        for (var i = 0; i < gridList.Count; i++)
        {
            var (item, center) = (gridList[i], gridCenterList[i]);
            var distance = MathF.Abs(Middle - center.X);
            if (!item.Owner.Active || distance > scrollHalfSize.X + gridSize.X)
            {
                continue;
            }

            var scale = scaleCurve.Evaluate(distance / scrollHalfSize.X);
            item.Transform.LocalScale = new Vector3(scale, scale, 1f);
            item.AnchoredPosition = center + gridSize * new Vector2(-0.5f * scale, 0.5f * scale - 1f);
            if (scale >= FrontScale)
            {
                item.Transform.SetAsLastSibling();
            }
        }

        if (FindNearest() is >= 0 and var nearest && gridList[nearest].Transform.LocalScale.X >= FrontScale)
        {
            gridList[nearest].Transform.SetAsLastSibling();
        }

        UpdateSelectGrid();
    }

    /// <summary>Tells of another selection without touching the items.</summary>
    public void UpdateSelectGrid()
    {
        if (FindNearest() is >= 0 and var nearest && nearest != curSelectIndex
            && MathF.Abs(Middle - gridCenterList[nearest].X) <= scrollHalfSize.X + gridSize.X)
        {
            curSelectIndex = nearest;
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

    /// <summary>Puts the items in a row whose first one is in the middle while the content is at 0.</summary>
    private void Line(UiRect content)
    {
        gridSize = gridList[0].Size;
        var step = gridSize.X + gridSpace;
        content.SetWidth(step * (gridList.Count - 1));
        content.AnchoredPosition = content.AnchoredPosition with { X = 0f };
        for (var i = 0; i < gridList.Count; i++)
        {
            var place = new Vector2(scrollHalfSize.X - gridSize.X / 2f + step * i, 0f);
            gridList[i].PlaceAt(Vector2.UnitY, place, gridList[i].Size);
            gridList[i].Transform.SetAsFirstSibling();
            gridCenterList.Add(place + gridSize / 2f);
        }
    }

    /// <summary>The first of the active items that are nearest to the middle; -1 without any.</summary>
    private int FindNearest()
    {
        var nearest = -1;
        var least = float.MaxValue;
        for (var i = 0; i < gridList.Count; i++)
        {
            var distance = MathF.Abs(Middle - gridCenterList[i].X);
            if (gridList[i].Owner.Active && distance < least)
            {
                (nearest, least) = (i, distance);
            }
        }

        return nearest;
    }
}
