using FleetEngine;

namespace FleetClient;

// Sort order of the panel, and whether panels above cover it.
public sealed partial class PanelContainer
{
    private float secondsClosed;
    private int sortingOrder;

    /// <summary>False while another panel covers this one.</summary>
    private bool isUncovered = true;

    /// <summary>
    /// Sort order of the panel: higher values are in front. Canvases inside the panel are placed above it, with their own
    /// offsets from 0 to 9.
    /// </summary>
    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            sortingOrder = value;
            canvas.SortingOrder = value;
            SetChildrenCanvarsSortingOrder(root.Transform);
            effects.UpdateSortOrder(value);
        }
    }

    /// <summary>True if the panel is below the loading screen or a screen fade.</summary>
    public bool IsLoading() => sortingOrder < UIManagerBase.Instance.GetLoadingSortingOrder();

    /// <summary>Updates the sort order of all canvases below an object.</summary>
    public void SetChildrenCanvarsSortingOrder(Transform transform)
    {
        foreach (var canvas in transform.Owner.GetComponentsInChildren<Canvas>(includeInactive: true))
        {
            canvas.SortingOrder = sortingOrder + canvas.SortingOrder % UIManagerBase.Instance.PanelInterval;
        }
    }

    public void SetActive(bool isActive) => root.Active = isActive;

    /// <summary>Shows the panel again, or hides it and keeps it in the cache.</summary>
    public void SetActiveCache(bool isActive)
    {
        secondsClosed = 0f;
        if (!isActive)
        {
            EndTransition();
            if (EngineObject.Exists(tweens))
            {
                tweens.Stop(); // otherwise the running tween would never report its end
            }
        }

        SetActive(isActive);
    }

    /// <summary>
    /// Counts the time since the panel was closed. Returns true when its cache time has expired. Call every frame.
    /// </summary>
    public bool UpdateCloseTime()
    {
        secondsClosed += Clock.Delta;
        return secondsClosed > CacheTime;
    }

    /// <summary>
    /// Covers or uncovers the panel. A covered panel stays open and active, but on a layer that isn't rendered.
    /// </summary>
    public void SetActiveByFramework(bool isVisible)
    {
        if (isVisible != isUncovered)
        {
            isUncovered = isVisible;
            root.SetLayerWithChildren(isVisible ? Define.LayerIntUI : Define.LayerIntDefault);
        }
    }

    /// <summary>Shows or hides the panel temporarily, to exclude it from a screenshot.</summary>
    internal void SetRendered(bool isDrawn)
    {
        if (EngineObject.Exists(root))
        {
            canvas.Enabled = isDrawn;
            effects.SetVisible(isDrawn);
        }
    }
}
