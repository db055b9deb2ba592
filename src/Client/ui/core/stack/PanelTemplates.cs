using FleetEngine;

namespace FleetClient;

/// <summary>
/// Holds the template of each panel for as long as the panel exists, and makes instances ahead of time while another
/// panel moves: one in a frame, to be ready when that has come to rest.
/// </summary>
internal sealed class PanelTemplates
{
    private readonly Dictionary<int, vorpack.Asset> held = [];

    /// <summary>The paths of templates that wait for their instance.</summary>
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

    /// <summary>Has an instance made ahead of time.</summary>
    public void Prepare(string path)
    {
        if (!wanted.Contains(path))
        {
            wanted.Add(path);
        }
    }

    /// <summary>Makes the next instance, if its panel is still asked for.</summary>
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

    /// <summary>The instance made ahead, or a new one; none when the template could not be loaded.</summary>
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

    /// <summary>Destroys the instance that was made ahead, for a panel that is no longer wanted.</summary>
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
