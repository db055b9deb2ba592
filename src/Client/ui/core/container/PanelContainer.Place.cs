using FleetEngine;

namespace FleetClient;

// The panel's place among the others, and whether those above leave it in sight.
public sealed partial class PanelContainer
{
    private float secondsClosed;
    private int sortingOrder;

    /// <summary>False while another panel covers this one.</summary>
    private bool isUncovered = true;

    /// <summary>
    /// Higher is in front. The canvases inside the panel keep their own offsets, 0 to 9, above it.
    /// </summary>
    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            sortingOrder = value;
            canvas.SortingOrder = value;
            SetChildrenCanvarsSortingOrder(root.Transform);
            effects.Sort(value);
        }
    }

    /// <summary>Below the loading screen, or below a fade.</summary>
    public bool IsLoading() => sortingOrder < UIManagerBase.Instance.GetLoadingSortingOrder();

    /// <summary>Brings the canvases from an object down into the panel's order.</summary>
    public void SetChildrenCanvarsSortingOrder(Transform transform)
    {
        foreach (var canvas in transform.Owner.GetComponentsInChildren<Canvas>(includeInactive: true))
        {
            canvas.SortingOrder = sortingOrder + canvas.SortingOrder % UIManagerBase.Instance.PanelInterval;
        }
    }

    public void SetActive(bool active) => root.Active = active;

    /// <summary>Opens the panel again, or puts it away for its cache time.</summary>
    public void SetActiveCache(bool active)
    {
        secondsClosed = 0f;
        if (!active)
        {
            BreakOff();
            if (EngineObject.Exists(tweens))
            {
                tweens.Stop(); // a play that goes on unseen counts as one that never ends
            }
        }

        SetActive(active);
    }

    /// <summary>To be called once a frame while the panel is put away; true when its time is over.</summary>
    public bool UpdateCloseTime()
    {
        secondsClosed += Clock.Delta;
        return secondsClosed > CacheTime;
    }

    /// <summary>
    /// Covers or uncovers the panel. It stays open and active, on a layer that nobody draws.
    /// </summary>
    public void SetActiveByFramework(bool isShow)
    {
        if (isShow != isUncovered)
        {
            isUncovered = isShow;
            root.SetLayerWithChildren(isShow ? Define.LayerIntUI : Define.LayerIntDefault);
        }
    }

    /// <summary>Takes the panel out of the pictures of a moment.</summary>
    internal void SetDrawn(bool isDrawn)
    {
        if (EngineObject.Exists(root))
        {
            canvas.Enabled = isDrawn;
            effects.Show(isDrawn);
        }
    }
}
