namespace FleetEngine;

/// <summary>
/// Keeps all canvases: brings layout, meshes and draw calls up to date once a frame, and only those in which something
/// changed.
/// </summary>
internal sealed class UiSystem : IDrawSource
{
    /// <summary>
    /// A full atlas makes all texts anew; more rounds than this mean that one picture needs more than it holds.
    /// </summary>
    private const int MostRounds = 3;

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

    /// <summary>Draws the shapes of masks: only where a picture is at least half solid.</summary>
    public Material MaskMaterial => maskMaterial ??= new Material(Shader.Find("Hidden/UI/Mask"));

    /// <summary>Moves on whenever an object may have come under another canvas.</summary>
    public int TreeVersion { get; private set; }

    /// <summary>Those switched on, oldest first: of equal order the younger one is in front.</summary>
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

    /// <summary>The canvas that draws an object.</summary>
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
        for (var place = rect.Transform.Parent; place is not null; place = place.Parent)
        {
            if ((place.Follower as UiRect)?.Canvas is { } canvas)
            {
                return canvas;
            }
        }

        return null;
    }

    /// <summary>An object came, went or has other children.</summary>
    public void TreeChanged(UiRect rect)
    {
        TreeVersion++;
        rect.ForgetCover();
        CanvasOf(rect)?.MarkDirty();
        CanvasAbove(rect)?.MarkDirty();
    }

    /// <summary>An object stands elsewhere. A canvas that moves as a whole stays as it is.</summary>
    public void Moved(UiRect rect)
    {
        rect.Parent?.ForgetCover();
        if (rect.Canvas is null)
        {
            Changed(rect);
        }
    }

    public void Resized(UiRect rect)
    {
        rect.Graphic?.OnResized();
        rect.ForgetCover();
        Changed(rect);
        Layout.Resized(rect);
    }

    /// <summary>An object, or what it does to those below it, looks different.</summary>
    public void Changed(UiRect rect) => CanvasOf(rect)?.MarkDirty(rect);

    /// <summary>Tells the widgets below that they may have become usable or unusable.</summary>
    public void RefreshLooks(Transform place)
    {
        foreach (var widget in place.Owner.GetComponentsInChildren<Selectable>())
        {
            widget.RefreshLook();
        }
    }

    /// <summary>Before anything is drawn.</summary>
    public void Prepare()
    {
        for (var i = 0; i < canvases.Count; i++)
        {
            canvases[i].FollowScreen();
        }

        Layout.Run();
        for (var round = 0; canvases.Count > 0 && round < MostRounds; round++)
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
