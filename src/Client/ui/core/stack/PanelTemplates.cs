using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps the templates of existing panels loaded. Also creates panel instances in advance while another panel is
/// animated: one per frame, ready when the animation ends.
/// </summary>
internal sealed class PanelTemplates
{
    private readonly Dictionary<int, vorpack.Asset> templates = [];

    /// <summary>Paths of templates to be instantiated in advance.</summary>
    private readonly List<string> queuedPaths = [];
    private readonly Dictionary<string, SceneObject> preparedInstances = [];

    public bool HasPendingTemplates => preparedInstances.Count > 0;

    public void StoreTemplate(int panelId, vorpack.Asset templateAsset)
    {
        Release(panelId);
        templates[panelId] = templateAsset;
    }

    public void Release(int panelId)
    {
        if (templates.Remove(panelId, out var templateAsset))
        {
            templateAsset.Release();
        }
    }

    /// <summary>Queues a template to be instantiated in advance.</summary>
    public void QueueInstance(string path)
    {
        if (!queuedPaths.Contains(path))
        {
            queuedPaths.Add(path);
        }
    }

    /// <summary>Creates the next queued instance if its panel is still requested.</summary>
    public void CreateNextInstance(Transform uiRoot, List<LoadUIInfo> loadRequests)
    {
        if (queuedPaths is [var nextPath, ..])
        {
            queuedPaths.RemoveAt(0);
            PrepareInstance(nextPath, uiRoot, loadRequests);
        }
    }

    private void PrepareInstance(string path, Transform uiRoot, List<LoadUIInfo> loadRequests)
    {
        if (loadRequests.Find(load => load.assetRequest?.pathOrURL == path) is { assetRequest.asset: SceneObject prefab })
        {
            preparedInstances[path] = CreateInstance(prefab, uiRoot, isActive: false);
        }
    }

    /// <summary>Returns the instance created in advance, or a new one. Null if the template failed to load.</summary>
    public SceneObject? InstantiateGO(vorpack.Asset? templateAsset, Transform uiRoot)
    {
        if (templateAsset is not null && preparedInstances.Remove(templateAsset.pathOrURL, out var prepared))
        {
            prepared.Active = true;
            return prepared;
        }

        return templateAsset?.asset is SceneObject prefab ? CreateInstance(prefab, uiRoot, isActive: true) : null;
    }

    public void CancelPreparation(string path) => queuedPaths.Remove(path);

    /// <summary>Destroys an instance that was created in advance but isn't needed any more.</summary>
    public void DestroyPrepared(string path)
    {
        CancelPreparation(path);
        if (preparedInstances.Remove(path, out var prepared))
        {
            EngineObject.Destroy(prepared);
        }
    }

    public void Clear()
    {
        queuedPaths.Clear();
        foreach (var prepared in preparedInstances.Values)
        {
            EngineObject.Destroy(prepared);
        }

        preparedInstances.Clear();
        foreach (var templateAsset in templates.Values)
        {
            templateAsset.Release();
        }

        templates.Clear();
    }

    private static SceneObject CreateInstance(SceneObject prefab, Transform uiRoot, bool isActive)
    {
        var panel = SceneObject.Instantiate(prefab, uiRoot);
        (panel.Name, panel.Active) = (prefab.Name, isActive);
        return panel;
    }
}
