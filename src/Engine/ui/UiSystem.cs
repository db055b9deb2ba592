namespace FleetEngine;

/// <summary>
/// Manages all canvases. Updates layout, meshes and draw calls once per frame, but only for canvases that have changed.
/// </summary>
internal sealed class UiSystem : IDrawSource
{
    /// <summary>
    /// If the glyph atlas is full, it is cleared and all texts must be meshed again. If that happens this often in one
    /// frame, the texts on the screen don't fit into the atlas.
    /// </summary>
    private const int MaxPasses = 3;

    private readonly List<Canvas> canvases = [];
    private Material? defaultMaterial;
    private Material? maskMaterial;

    public UiSystem()
    {
        Hits = new UiHitTester(this);
        Pointers = new PointerSystem(Hits);
    }

    public static UiSystem Current => EngineHost.Current.Ui;

    public UiHitTester Hits { get; }

    public PointerSystem Pointers { get; }

    public LayoutQueue Layout { get; } = new();

    public Material DefaultMaterial => defaultMaterial ??= new Material(Shader.Find("UI/Default"));

    /// <summary>Writes masks to the stencil buffer, wherever the image has an alpha of at least 0.5.</summary>
    public Material MaskMaterial => maskMaterial ??= new Material(Shader.Find("Hidden/UI/Mask"));

    /// <summary>Changes whenever an object may have moved to another canvas. Used to invalidate caches.</summary>
    public int TreeVersion { get; private set; }

    /// <summary>Enabled canvases, oldest first. At equal sorting order, newer ones are in front.</summary>
    public List<Canvas> Canvases => canvases;

    public void AddCanvas(Canvas canvas)
    {
        canvases.Insert(canvases.FindLastIndex(other => other.InstanceId < canvas.InstanceId) + 1, canvas);
        OnTreeChanged(canvas.UiRect);
    }

    public void RemoveCanvas(Canvas canvas)
    {
        canvases.Remove(canvas);
        OnTreeChanged(canvas.UiRect);
    }

    /// <summary>Canvas that draws an object; null if there is none.</summary>
    public Canvas? GetCanvas(UiRect rect)
    {
        if (rect.Canvas is { } ownCanvas)
        {
            return ownCanvas;
        }

        if (rect.CachedCanvasVersion != TreeVersion)
        {
            rect.CachedCanvas = FindParentCanvas(rect);
            rect.CachedCanvasVersion = TreeVersion;
        }

        return rect.CachedCanvas;
    }

    public Canvas? FindParentCanvas(UiRect rect)
    {
        for (var ancestor = rect.Transform.Parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            if ((ancestor.Observer as UiRect)?.Canvas is { } canvas)
            {
                return canvas;
            }
        }

        return null;
    }

    /// <summary>Called when an object was added or removed, or its children changed.</summary>
    public void OnTreeChanged(UiRect rect)
    {
        TreeVersion++;
        rect.InvalidateContentBounds();
        GetCanvas(rect)?.MarkDirty();
        FindParentCanvas(rect)?.MarkDirty();
    }

    /// <summary>Called when an object moved. A canvas that moves as a whole doesn't need an update.</summary>
    public void OnMoved(UiRect rect)
    {
        rect.Parent?.InvalidateContentBounds();
        if (rect.Canvas is null)
        {
            MarkChanged(rect);
        }
    }

    public void OnResized(UiRect rect)
    {
        rect.Graphic?.OnResized();
        rect.InvalidateContentBounds();
        MarkChanged(rect);
        Layout.OnResized(rect);
    }

    /// <summary>Marks an object as changed. Also call this if only its effect on its children changed.</summary>
    public void MarkChanged(UiRect rect) => GetCanvas(rect)?.MarkDirty(rect);

    /// <summary>Updates all widgets below an object, because they may have become enabled or disabled.</summary>
    public void RefreshWidgetStates(Transform transform)
    {
        foreach (var widget in transform.Owner.GetComponentsInChildren<Selectable>())
        {
            widget.RefreshLook();
        }
    }

    /// <summary>Updates layout and meshes. Runs before anything is drawn.</summary>
    public void UpdateCanvases()
    {
        for (var i = 0; i < canvases.Count; i++)
        {
            canvases[i].FitToScreen();
        }

        Layout.UpdateQueuedLayouts();
        for (var pass = 0; canvases.Count > 0 && pass < MaxPasses; pass++)
        {
            var version = EngineHost.Current.Glyphs.Version;
            foreach (var canvas in canvases)
            {
                canvas.Update();
            }

            if (EngineHost.Current.Glyphs.Version == version)
            {
                break;
            }
        }
    }

    public void Draw(DrawList drawList)
    {
        foreach (var canvas in canvases)
        {
            if (canvas.HasOwnSorting && canvas.Camera == drawList.Camera && canvas.IsShown)
            {
                canvas.Draw(drawList);
            }
        }
    }
}
