/*
 * Routes requests to open and close panels by id: those that UIManagerBase reports as C# panels
 * get a panel object here, and the others go to the scripts. To open a C# panel, OpenCS has
 * UIManagerBase load the container, then LoadDoneCB creates the panel object if there is none and
 * announces the opening to C# and script listeners. CloseCS destroys the object before it closes
 * the container. The list of panel objects links these steps and drives the frame updates. Init
 * must come first, because OpenCS and Close do nothing without it.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Opens and closes panels by id. Creates the panel object of C# panels, and passes all other panels to the scripts.
/// </summary>
public sealed class UIManagerCS : BaseSingleton<UIManagerCS>
{
    /// <summary>
    /// Holds C# panels in order of creation. CloseCS and Destroy take an entry out before they
    /// destroy its panel, so GetPanel no longer finds a panel that is being destroyed.
    /// </summary>
    private readonly List<(int PanelId, BasePanel Panel)> panels = [];
    private bool isInit;

    public bool IsInit => isInit;

    public void Init() => isInit = true;

    public void Open(PanelIdEnum panelId, bool isAsync) => Open((int)panelId, isAsync);

    public void Open(int panelId, bool isAsync)
    {
        if (IsCSPanel(panelId))
        {
            OpenCS((PanelIdEnum)panelId, isAsync);
        }
        else
        {
            OpenLua(panelId, []);
        }
    }

    /// <summary>Opens a panel with a parameter, which its controller receives before the panel is created.</summary>
    public void Open<T>(PanelIdEnum panelId, bool isAsync, T t)
    {
        // A new controller receives the parameter through its Init, but an existing one only
        // through SetParm below. Without a registered controller, nothing is opened.
        if (UIControlManager.Instance.GetUICtrl(panelId, t) is { } ctrl)
        {
            ctrl.SetParm(t);
            Open(panelId, isAsync);
        }
    }

    public void OpenCS(PanelIdEnum panelId, bool isAsync)
    {
        if (!isInit)
        {
            return;
        }

        // If the panel object exists already, LoadDoneCB won't create it again, so this call is
        // how it learns of the new opening. The opening events are still raised.
        Find((int)panelId)?.ReOpen();
        if (isAsync)
        {
            UIManagerBase.Instance.AsyncLoadPC((int)panelId, LoadDoneCB);
        }
        else
        {
            LoadDoneCB(UIManagerBase.Instance.LoadPC((int)panelId));
        }
    }

    public void OpenLua(int panelId, object?[] paramsData) =>
        CSharpCallLuaPort.Instance.ShowModule(panelId, paramsData);

    public void Close(PanelIdEnum panelId) => Close((int)panelId);

    public void Close(int panelId)
    {
        if (!isInit)
        {
            return;
        }

        if (IsCSPanel(panelId))
        {
            CloseCS((PanelIdEnum)panelId);
        }
        else
        {
            CloseLua(panelId);
        }
    }

    /// <summary>Destroys the panel object, then closes its container.</summary>
    public void CloseCS(PanelIdEnum panelId)
    {
        var id = (int)panelId;
        if (Find(id) is { } panel)
        {
            panels.RemoveAll(entry => entry.Panel == panel);
            panel.Destroy();
        }

        // Also runs when no panel object was found, so a container without one is closed too.
        UIManagerBase.Instance.ClosePanelContainer(id);
        var isOverlay = UIManagerBase.Instance.IsIgnoreUI(id);
        UIEvents.Closed.Raise(id, isOverlay);
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.UI_Close, id, isOverlay);
    }

    public void CloseLua(int panelId) => CSharpCallLuaPort.Instance.CloseModule(panelId);

    public bool IsOpen(PanelIdEnum panelId) => IsOpen((int)panelId);

    public bool IsOpen(int panelId) => UIManagerBase.Instance.IsOpen(panelId);

    public bool IsCSPanel(int panelId) => UIManagerBase.Instance.IsCSPanel(panelId);

    /// <summary>Returns an open panel, or null if it isn't open or has another class.</summary>
    public T? GetPanel<T>(PanelIdEnum panelId) where T : BasePanel => Find((int)panelId) as T;

    /// <summary>Converts a screen position to the local coordinates of a rectangle.</summary>
    public Vector2 ScreenPointToLocalPointInRectangle(UiRect rect, Vector2 screenPoint)
    {
        rect.TryGetLocalPoint(screenPoint, UIManagerBase.Instance.UICamera, out var localPoint);
        return localPoint;
    }

    /// <summary>Updates the open panels, in reverse order because they may close themselves.</summary>
    public void Update()
    {
        for (var i = panels.Count - 1; i >= 0; i--)
        {
            // One update may close several panels. With five open, if the update at index 4 closes
            // three, two remain: indexes 3 and 2 are skipped, and the loop goes on at 1.
            if (i < panels.Count)
            {
                panels[i].Panel.Update();
            }
        }
    }

    public void LateUpdate()
    {
        for (var i = panels.Count - 1; i >= 0; i--)
        {
            if (i < panels.Count)
            {
                panels[i].Panel.LateUpdate();
            }
        }
    }

    public override void Destroy()
    {
        if (!isInit)
        {
            return;
        }

        // The flag and the list are reset before the loop, so a panel that calls Close or OpenCS
        // while being destroyed has no effect here.
        isInit = false;
        var openPanels = panels.ToArray();
        panels.Clear();
        foreach (var (_, panel) in openPanels)
        {
            panel.Destroy();
        }
    }

    /// <summary>
    /// Without a match, List.Find returns the default tuple, whose Panel is null.
    /// </summary>
    private BasePanel? Find(int panelId) => panels.Find(entry => entry.PanelId == panelId).Panel;

    /// <summary>
    /// Creates the panel object. If that fails, the panel is closed: its invisible container would block all clicks.
    /// </summary>
    private bool TryCreatePanel(PanelContainer container, Func<PanelContainer, BasePanel> create)
    {
        var id = container.PanelId;
        BasePanel? panel = null;
        try
        {
            panel = create(container);
            // Added before Init, so that code running in Init can already get the panel by its id.
            panels.Add((id, panel));
            panel.Init();
            return true;
        }
        catch (Exception error)
        {
            Logger.LogErrorUnlimited($"Panel {UIDefine.Describe(id)} can't be opened: {error}");
            // If create itself threw, panel is still null and no entry matches.
            panels.RemoveAll(entry => entry.Panel == panel);
            // A second exception from the half-initialized panel is only logged, so that the
            // container is still discarded below.
            try
            {
                panel?.Destroy();
            }
            catch (Exception secondError)
            {
                EngineLog.Exception(secondError, UIDefine.Describe(id));
            }

            UIManagerBase.Instance.DiscardPanel(id);
            return false;
        }
    }

    private void LoadDoneCB(PanelContainer? container)
    {
        if (container is null)
        {
            return;
        }

        var id = container.PanelId;
        if (Find(id) is null)
        {
            if (!UIDefine.PanelInstanceFuncDict.TryGetValue(id, out var create))
            {
                return;
            }

            if (!TryCreatePanel(container, create))
            {
                return;
            }
        }

        var isOverlay = UIManagerBase.Instance.IsIgnoreUI(id);
        UIEvents.Opened.Raise(id, false, isOverlay);
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.UI_Open, id, false, isOverlay);
    }
}
