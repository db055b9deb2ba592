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
        Hits = new HitFinder(this);
        Pointers = new PointerSystem(Hits);
    }

    public static UiSystem Current => EngineHost.Current.Ui;

    public HitFinder Hits { get; }

    public PointerSystem Pointers { get; }

    public LayoutQueue Layout { get; } = new();

    public Material DefaultMaterial => defaultMaterial ??= new Material(Shader.Find("UI/Default"));

    /// <summary>Writes masks to the stencil buffer, wherever the image has an alpha of at least 0.5.</summary>
    public Material MaskMaterial => maskMaterial ??= new Material(Shader.Find("Hidden/UI/Mask"));

    /// <summary>Changes whenever an object may have moved to another canvas. Used to invalidate caches.</summary>
    public int TreeVersion { get; private set; }

    /// <summary>Enabled canvases, oldest first. At equal sorting order, newer ones are in front.</summary>
    public List<Canvas> Canvases => canvases;

    public void Add(Canvas canvas)
    {
        canvases.Insert(canvases.FindLastIndex(other => other.InstanceId < canvas.InstanceId) + 1, canvas);
        TreeChanged(canvas.UiRect);
    }

    public void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        TreeChanged(canvas.UiRect);
    }

    /// <summary>Canvas that draws an object; null if there is none.</summary>
    public Canvas? CanvasOf(UiRect rect)
    {
        if (rect.Canvas is { } own)
        {
            return own;
        }

        if (rect.CanvasAboveVersion != TreeVersion)
        {
            rect.CanvasAbove = CanvasAbove(rect);
            rect.CanvasAboveVersion = TreeVersion;
        }

        return rect.CanvasAbove;
    }

    public Canvas? CanvasAbove(UiRect rect)
    {
        for (var ancestor = rect.Transform.Parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            if ((ancestor.Follower as UiRect)?.Canvas is { } canvas)
            {
                return canvas;
            }
        }

        return null;
    }

    /// <summary>Called when an object was added or removed, or its children changed.</summary>
    public void TreeChanged(UiRect rect)
    {
        TreeVersion++;
        rect.InvalidateCover();
        CanvasOf(rect)?.MarkDirty();
        CanvasAbove(rect)?.MarkDirty();
    }

    /// <summary>Called when an object moved. A canvas that moves as a whole doesn't need an update.</summary>
    public void Moved(UiRect rect)
    {
        rect.Parent?.InvalidateCover();
        if (rect.Canvas is null)
        {
            Changed(rect);
        }
    }

    public void Resized(UiRect rect)
    {
        rect.Graphic?.OnResized();
        rect.InvalidateCover();
        Changed(rect);
        Layout.Resized(rect);
    }

    /// <summary>Marks an object as changed. Also call this if only its effect on its children changed.</summary>
    public void Changed(UiRect rect) => CanvasOf(rect)?.MarkDirty(rect);

    /// <summary>Updates all widgets below an object, because they may have become enabled or disabled.</summary>
    public void RefreshLooks(Transform transform)
    {
        foreach (var widget in transform.Owner.GetComponentsInChildren<Selectable>())
        {
            widget.RefreshLook();
        }
    }

    /// <summary>Updates layout and meshes. Runs before anything is drawn.</summary>
    public void Prepare()
    {
        for (var i = 0; i < canvases.Count; i++)
        {
            canvases[i].FollowScreen();
        }

        Layout.Run();
        for (var round = 0; canvases.Count > 0 && round < MaxPasses; round++)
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

    public void Draw(DrawList list)
    {
        foreach (var canvas in canvases)
        {
            if (canvas.IsOrderedAlone && canvas.Camera == list.Camera && canvas.IsShown)
            {
                canvas.Draw(list);
            }
        }
    }
}
