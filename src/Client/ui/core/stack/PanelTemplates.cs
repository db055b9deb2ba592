using FleetEngine;

namespace FleetClient;

/// <summary>
/// Holds the template of each panel for as long as the panel exists, and makes instances ahead of time while another
/// panel moves: one in a frame, to be ready when that has come to rest.
/// </summary>
internal sealed class PanelTemplates
{
    private readonly Dictionary<int, vorpack.Asset> m_assetRequestCacheDic = [];

    /// <summary>The paths of templates that wait for their instance.</summary>
    private readonly List<string> m_preLoadGOAssetIds = [];
    private readonly Dictionary<string, SceneObject> m_preLoadGODict = [];

    public bool HasPrepared => m_preLoadGODict.Count > 0;

    public void Keep(int panelId, vorpack.Asset template)
    {
        Release(panelId);
        m_assetRequestCacheDic[panelId] = template;
    }

    public void Release(int panelId)
    {
        if (m_assetRequestCacheDic.Remove(panelId, out var template))
        {
            template.Release();
        }
    }

    /// <summary>Has an instance made ahead of time.</summary>
    public void Prepare(string path)
    {
        if (!m_preLoadGOAssetIds.Contains(path))
        {
            m_preLoadGOAssetIds.Add(path);
        }
    }

    /// <summary>Makes the next instance, if its panel is still asked for.</summary>
    public void TickPreLoadGO(Transform uiRoot, List<LoadUIInfo> loads)
    {
        if (m_preLoadGOAssetIds is not [var path, ..])
        {
            return;
        }

        m_preLoadGOAssetIds.RemoveAt(0);
        if (loads.Find(load => load.assetRequest?.pathOrURL == path) is { assetRequest.asset: SceneObject template })
        {
            m_preLoadGODict[path] = Make(template, uiRoot, isActive: false);
        }
    }

    /// <summary>The instance made ahead, or a new one; none when the template could not be loaded.</summary>
    public SceneObject? InstantiateGO(vorpack.Asset? handle, Transform uiRoot)
    {
        if (handle is not null && m_preLoadGODict.Remove(handle.pathOrURL, out var prepared))
        {
            prepared.Active = true;
            return prepared;
        }

        return handle?.asset is SceneObject template ? Make(template, uiRoot, isActive: true) : null;
    }

    public void NotPrepare(string path) => m_preLoadGOAssetIds.Remove(path);

    /// <summary>Destroys the instance that was made ahead, for a panel that is no longer wanted.</summary>
    public void DropPrepared(string path)
    {
        NotPrepare(path);
        if (m_preLoadGODict.Remove(path, out var prepared))
        {
            EngineObject.Destroy(prepared);
        }
    }

    public void Clear()
    {
        m_preLoadGOAssetIds.Clear();
        foreach (var prepared in m_preLoadGODict.Values)
        {
            EngineObject.Destroy(prepared);
        }

        m_preLoadGODict.Clear();
        foreach (var template in m_assetRequestCacheDic.Values)
        {
            template.Release();
        }

        m_assetRequestCacheDic.Clear();
    }

    private static SceneObject Make(SceneObject template, Transform uiRoot, bool isActive)
    {
        var panel = SceneObject.Instantiate(template, uiRoot);
        (panel.Name, panel.Active) = (template.Name, isActive);
        return panel;
    }
}
