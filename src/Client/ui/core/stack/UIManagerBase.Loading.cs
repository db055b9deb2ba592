using Orv;

namespace FleetClient;

// How a panel comes to be: its template is loaded, its container made. One panel a frame, and none while another moves,
// so that what moves does so evenly.
public sealed partial class UIManagerBase
{
    private readonly PanelTemplates templates = new();

    /// <summary>The panels whose templates are on their way, in the order in which they were asked for.</summary>
    private readonly List<LoadUIInfo> loads = [];

    /// <inheritdoc cref="LoadPC"/>
    public PanelContainer? Open(int panelId) => LoadPC(panelId);

    /// <inheritdoc cref="AsyncLoadPC"/>
    public void OpenAsync(int panelId, Action<PanelContainer>? cb) => AsyncLoadPC(panelId, cb);

    /// <summary>Opens a panel within the call; none, with a line in the log, when there is no such panel.</summary>
    public PanelContainer? LoadPC(int panelId)
    {
        if (Expect(panelId) is not { } settings)
        {
            return null;
        }

        return ReopenPanel(panelId) ?? LoadDoneFunc(
            settings, ResManager.Instance.LoadAsset(settings.m_resNameFull, ResDefine.RT_GameObject));
    }

    /// <summary>
    /// Opens a panel when its template is there, at once if it is, and hands it to the callback. That hears nothing when
    /// there is no such panel.
    /// </summary>
    public void AsyncLoadPC(int panelId, Action<PanelContainer>? cb)
    {
        if (Expect(panelId) is not { } settings)
        {
            return;
        }

        if (ReopenPanel(panelId) is { } panel)
        {
            cb?.Invoke(panel);
            return;
        }

        if (FindLoad(panelId) is { } present)
        {
            present.cb += cb;
            return;
        }

        var handle = ResManager.Instance.LoadAssetAsync(
            settings.m_resNameFull, ResDefine.RT_GameObject, LoadAssetAsyncCB);
        if (handle is null)
        {
            ReportNoTemplate(settings);
            return;
        }

        var load = ReferencePool.Acquire<LoadUIInfo>();
        (load.uiManageData, load.assetRequest, load.cb) = (settings, handle, cb);
        loads.Add(load);
        CheckBlockClick();
    }

    /// <summary>Gives up a panel that is still being loaded.</summary>
    public void ClearLoadingRes(int panelId)
    {
        if (FindLoad(panelId) is { } load)
        {
            loads.Remove(load);
            templates.DropPrepared(load.assetRequest!.pathOrURL);
            load.assetRequest.ReleaseIfLoaded();
            ReferencePool.Release(load);
            if (loads.Count == 0)
            {
                CheckBlockClick();
            }
        }
    }

    /// <summary>Lets go of the template of a panel, which must not need it any more.</summary>
    public void DelAssetRequest(int panelId) => templates.Release(panelId);

    /// <summary>Whether a panel is open or on its way.</summary>
    public bool IsComing(PanelIdEnum panelId) => IsOpen((int)panelId) || FindLoad((int)panelId) is not null;

    /// <summary>The loading screen waits for this: all that was asked for below it is open.</summary>
    public bool IsCompeletedOpenAllUIDuringLoading() =>
        !IsOpenLoading() || loads.Count == 0 && !templates.HasPrepared;

    /// <summary>The settings of a panel that is to be opened, for which a place is kept now.</summary>
    private UIManageData? Expect(int panelId)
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

        orders.Reserve(panelId, settings.m_layer);
        return settings;
    }

    private LoadUIInfo? FindLoad(int panelId) =>
        loads.Find(load => load.uiManageData!.m_panelId == panelId);

    private void LoadAssetAsyncCB(vorpack.Asset handle)
    {
        if (IsTopUIAnimPlaying())
        {
            templates.Prepare(handle.pathOrURL);
        }
    }

    private void TickLoadingArs()
    {
        if (IsTopUIAnimPlaying())
        {
            return;
        }

        var next = loads.FindLastIndex(static load => load.assetRequest!.isDone);
        if (next >= 0)
        {
            var load = loads[next];
            loads.RemoveAt(next);
            templates.NotPrepare(load.assetRequest!.pathOrURL);
            OpenAsyncCB(load);
        }
        else if (loads.Count == 0)
        {
            CheckBlockClick();
        }
    }

    private void OpenAsyncCB(LoadUIInfo load)
    {
        var (settings, handle, callbacks) = (load.uiManageData!, load.assetRequest, load.cb);
        ReferencePool.Release(load);
        if (LoadDoneFunc(settings, handle) is not { } panel)
        {
            CheckBlockClick();
            return;
        }

        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            // One of them may close the panel, which is then no use to the others.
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
                Logger.LogErrorUnlimited($"Panel {UIDefine.Describe(panel.PanelId)} is open, but its owner failed: {error}");
            }
        }
    }

    /// <summary>Makes the panel from its template, whose handle it takes over, and opens it.</summary>
    private PanelContainer? LoadDoneFunc(UIManageData settings, vorpack.Asset? handle)
    {
        var id = settings.m_panelId;
        var panel = FindLiving(id);
        if (panel is not null)
        {
            // Somebody has opened it within a call meanwhile.
            templates.DropPrepared(settings.m_resNameFull);
            handle?.ReleaseIfLoaded();
        }
        else if (templates.InstantiateGO(handle, root!.Transform) is { } rootGo)
        {
            templates.Keep(id, handle!);
            panels[id] = panel = new PanelContainer(settings, root.Transform, rootGo);
        }
        else
        {
            handle?.ReleaseIfLoaded();
            ReportNoTemplate(settings);
            return null;
        }

        AddPanelContainer(panel);
        SetPanelSortingOrder(id, isOpen: true);
        return panel;
    }

    private void ReportNoTemplate(UIManageData settings)
    {
        orders.Forget(settings.m_panelId);
        Logger.LogErrorUnlimited(
            $"Panel {UIDefine.Describe(settings.m_panelId)} has no template \"{settings.m_resNameFull}\".");
    }
}
