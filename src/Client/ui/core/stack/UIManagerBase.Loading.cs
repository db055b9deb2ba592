using Orv;

namespace FleetClient;

// Loading panel templates and creating panels. At most one panel per frame, and none during an animation, to keep
// animations smooth.
public sealed partial class UIManagerBase
{
    private readonly PanelTemplates templates = new();

    /// <summary>Panels whose templates are being loaded, in request order.</summary>
    private readonly List<LoadUIInfo> loadRequests = [];

    /// <inheritdoc cref="LoadPC"/>
    public PanelContainer? Open(int panelId) => LoadPC(panelId);

    /// <inheritdoc cref="AsyncLoadPC"/>
    public void OpenAsync(int panelId, Action<PanelContainer>? callback) => AsyncLoadPC(panelId, callback);

    /// <summary>Opens a panel synchronously. Logs an error and returns null if it doesn't exist.</summary>
    public PanelContainer? LoadPC(int panelId)
    {
        if (PrepareOpening(panelId) is not { } settings)
        {
            return null;
        }

        return ReopenPanel(panelId) ?? LoadDoneFunc(
            settings, ResManager.Instance.LoadAsset(settings.m_resNameFull, ResDefine.RT_GameObject));
    }

    /// <summary>
    /// Opens a panel once its template has been loaded, or immediately if it already exists, and passes it to the
    /// callback. The callback isn't called if the panel doesn't exist.
    /// </summary>
    public void AsyncLoadPC(int panelId, Action<PanelContainer>? callback)
    {
        if (PrepareOpening(panelId) is not { } settings)
        {
            return;
        }

        if (ReopenPanel(panelId) is { } panel)
        {
            callback?.Invoke(panel);
            return;
        }

        if (FindLoadRequest(panelId) is { } pendingRequest)
        {
            pendingRequest.cb += callback;
            return;
        }

        var templateAsset = ResManager.Instance.LoadAssetAsync(
            settings.m_resNameFull, ResDefine.RT_GameObject, LoadAssetAsyncCB);
        if (templateAsset is null)
        {
            LogMissingTemplate(settings);
            return;
        }

        var load = ReferencePool.Acquire<LoadUIInfo>();
        (load.uiManageData, load.assetRequest, load.cb) = (settings, templateAsset, callback);
        loadRequests.Add(load);
        CheckBlockClick();
    }

    /// <summary>Cancels a request to open a panel whose template is still loading.</summary>
    public void ClearLoadingRes(int panelId)
    {
        if (FindLoadRequest(panelId) is { } load)
        {
            loadRequests.Remove(load);
            templates.DestroyPrepared(load.assetRequest!.pathOrURL);
            load.assetRequest.ReleaseIfLoaded();
            ReferencePool.Release(load);
            if (loadRequests.Count == 0)
            {
                CheckBlockClick();
            }
        }
    }

    /// <summary>Releases the template of a panel. The panel must no longer exist.</summary>
    public void DelAssetRequest(int panelId) => templates.Release(panelId);

    /// <summary>True if a panel is open or loading.</summary>
    public bool IsComing(PanelIdEnum panelId) => IsOpen((int)panelId) || FindLoadRequest((int)panelId) is not null;

    /// <summary>True if all panels requested during the loading screen are open. The loading screen waits for this.</summary>
    public bool IsCompeletedOpenAllUIDuringLoading() =>
        !IsOpenLoading() || loadRequests.Count == 0 && !templates.HasPendingTemplates;

    /// <summary>Returns the settings of a panel that will be opened, and reserves its sort order.</summary>
    private UIManageData? PrepareOpening(int panelId)
    {
        if (!isInit)
        {
            return null;
        }

        var settings = UIManageStorage.Instance.GetDataByPanelId(panelId);
        if (settings is null)
        {
            Logger.LogErrorUnlimited($"There are no settings for panel {UIDefine.Describe(panelId)}.");
            return null;
        }

        sortOrders.Reserve(panelId, settings.m_layer);
        return settings;
    }

    private LoadUIInfo? FindLoadRequest(int panelId) =>
        loadRequests.Find(load => load.uiManageData!.m_panelId == panelId);

    private void LoadAssetAsyncCB(vorpack.Asset templateAsset)
    {
        if (IsTopUIAnimPlaying())
        {
            templates.QueueInstance(templateAsset.pathOrURL);
        }
    }

    private void TickLoadingArs()
    {
        if (IsTopUIAnimPlaying())
        {
            return;
        }

        var nextIndex = loadRequests.FindLastIndex(static load => load.assetRequest!.isDone);
        if (nextIndex >= 0)
        {
            var load = loadRequests[nextIndex];
            loadRequests.RemoveAt(nextIndex);
            templates.CancelPreparation(load.assetRequest!.pathOrURL);
            OpenAsyncCB(load);
        }
        else if (loadRequests.Count == 0)
        {
            CheckBlockClick();
        }
    }

    private void OpenAsyncCB(LoadUIInfo load)
    {
        var (settings, templateAsset, callbacks) = (load.uiManageData!, load.assetRequest, load.cb);
        ReferencePool.Release(load);
        if (LoadDoneFunc(settings, templateAsset) is not { } panel)
        {
            CheckBlockClick();
            return;
        }

        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            // A callback may have closed the panel.
            if (panel.IsRootGoNull())
            {
                break;
            }

            try
            {
                callback(panel);
            }
            catch (Exception error)
            {
                Logger.LogErrorUnlimited($"Panel {UIDefine.Describe(panel.PanelId)} is open, but its callback failed: {error}");
            }
        }
    }

    /// <summary>Creates and opens a panel from its template. Takes ownership of the asset handle.</summary>
    private PanelContainer? LoadDoneFunc(UIManageData settings, vorpack.Asset? templateAsset)
    {
        var id = settings.m_panelId;
        var panel = FindExisting(id);
        if (panel is not null)
        {
            // The panel was opened synchronously in the meantime.
            templates.DestroyPrepared(settings.m_resNameFull);
            templateAsset?.ReleaseIfLoaded();
        }
        else if (templates.InstantiateGO(templateAsset, uiRoot!.Transform) is { } rootGo)
        {
            templates.StoreTemplate(id, templateAsset!);
            panels[id] = panel = new PanelContainer(settings, uiRoot.Transform, rootGo);
        }
        else
        {
            templateAsset?.ReleaseIfLoaded();
            LogMissingTemplate(settings);
            return null;
        }

        AddPanelContainer(panel);
        SetPanelSortingOrder(id, isOpen: true);
        return panel;
    }

    private void LogMissingTemplate(UIManageData settings)
    {
        sortOrders.ClearReservation(settings.m_panelId);
        Logger.LogErrorUnlimited(
            $"Panel {UIDefine.Describe(settings.m_panelId)} has no template \"{settings.m_resNameFull}\".");
    }
}
