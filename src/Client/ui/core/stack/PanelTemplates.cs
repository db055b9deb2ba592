using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps the templates of existing panels loaded. Also creates panel instances in advance while another panel is
/// animated: one per frame, ready when the animation ends.
/// </summary>
internal sealed class PanelTemplates
{
    private readonly Dictionary<int, vorpack.Asset> held = [];

    /// <summary>Paths of templates to be instantiated in advance.</summary>
    private readonly List<string> wanted = [];
    private readonly Dictionary<string, SceneObject> ready = [];

    public bool HasPrepared => ready.Count > 0;

    public void Keep(int panelId, vorpack.Asset template)
    {
        Release(panelId);
        held[panelId] = template;
    }

    public void Release(int panelId)
    {
        if (held.Remove(panelId, out var template))
        {
            template.Release();
        }
    }

    /// <summary>Queues a template to be instantiated in advance.</summary>
    public void Prepare(string path)
    {
        if (!wanted.Contains(path))
        {
            wanted.Add(path);
        }
    }

    /// <summary>Creates the next queued instance if its panel is still requested.</summary>
    public void TickPreLoadGO(Transform uiRoot, List<LoadUIInfo> loads)
    {
        if (wanted is [var next, ..])
        {
            wanted.RemoveAt(0);
            MakeReady(next, uiRoot, loads);
        }
    }

    private void MakeReady(string path, Transform uiRoot, List<LoadUIInfo> loads)
    {
        if (loads.Find(load => load.assetRequest?.pathOrURL == path) is { assetRequest.asset: SceneObject template })
        {
            ready[path] = Make(template, uiRoot, isActive: false);
        }
    }

    /// <summary>Returns the instance created in advance, or a new one. Null if the template failed to load.</summary>
    public SceneObject? InstantiateGO(vorpack.Asset? handle, Transform uiRoot)
    {
        if (handle is not null && ready.Remove(handle.pathOrURL, out var prepared))
        {
            prepared.Active = true;
            return prepared;
        }

        return handle?.asset is SceneObject template ? Make(template, uiRoot, isActive: true) : null;
    }

    public void NotPrepare(string path) => wanted.Remove(path);

    /// <summary>Destroys an instance that was created in advance but isn't needed any more.</summary>
    public void DropPrepared(string path)
    {
        NotPrepare(path);
        if (ready.Remove(path, out var prepared))
        {
            EngineObject.Destroy(prepared);
        }
    }

    public void Clear()
    {
        wanted.Clear();
        foreach (var prepared in ready.Values)
        {
            EngineObject.Destroy(prepared);
        }

        ready.Clear();
        foreach (var template in held.Values)
        {
            template.Release();
        }

        held.Clear();
    }

    private static SceneObject Make(SceneObject template, Transform uiRoot, bool isActive)
    {
        var panel = SceneObject.Instantiate(template, uiRoot);
        (panel.Name, panel.Active) = (template.Name, isActive);
        return panel;
    }
}
