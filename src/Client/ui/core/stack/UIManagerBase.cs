using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Manages the containers of all panels, C# and Lua: which are open, their order, and which cover others. Scripts open
/// their panels here; C# code must use <see cref="UIManagerCS"/>.
/// </summary>
[Scripted]
public sealed partial class UIManagerBase : BaseSingleton<UIManagerBase>
{
    private bool isInit;
    private SceneObject? uiRoot;

    /// <summary>Camera that renders all panels.</summary>
    public Camera? UICamera { get; set; }

    public int LayerInterval => PanelSortOrders.LayerInterval;

    public int PanelInterval => PanelSortOrders.PanelInterval;

    /// <summary>Sets the root of all panels. Call before opening any.</summary>
    /// <param name="rootGo">Object with the root canvas, the parent of all panels.</param>
    /// <param name="uiMaskRoot">Ignored.</param>
    public void Init(SceneObject rootGo, SceneObject? uiMaskRoot = null)
    {
        (uiRoot, UICamera) = (rootGo, rootGo.GetComponent<Canvas>()?.Camera);
        isInit = true;
        AddOrRemoveListeners(isAdd: true);
    }

    /// <summary>
    /// Loads requested panels, and destroys closed ones whose cache time has expired. Call every frame.
    /// </summary>
    public void Update()
    {
        if (isInit)
        {
            TickBlockClick();
            TickLoadingArs();
            templates.CreateNextInstance(uiRoot!.Transform, loadRequests);
            TickCacheClose();
            HandleEscapeKey();
        }
    }

    public override void Destroy()
    {
        if (!isInit)
        {
            return;
        }

        isInit = false;
        AddOrRemoveListeners(isAdd: false);
        DestroyPanels();
        clickBlocker.Clear();
        (uiRoot, UICamera) = (null, null);
    }

    /// <summary>True if a panel exists, even if it is closed and cached.</summary>
    public bool IsOpen(int panelId) => panels.ContainsKey(panelId);

    public PanelContainer? GetPanelCtrl(int panelId) => panels.GetValueOrDefault(panelId);

    /// <summary>True if a panel is implemented in C#, false if in Lua.</summary>
    public bool IsCSPanel(int panelId) => UIDefine.PanelInstanceFuncDict.ContainsKey(panelId);

    /// <summary>True for overlay panels, which never cover others and are never covered.</summary>
    public bool IsIgnoreUI(int panelId) => UIDefine.VisibleIgnoreUIDict.Contains(panelId);

    public void OpenCS(int panelId, bool isAsync) => UIManagerCS.Instance.OpenCS((PanelIdEnum)panelId, isAsync);

    public void CloseCS(int panelId) => UIManagerCS.Instance.CloseCS((PanelIdEnum)panelId);

    /// <summary>Does nothing; kept as part of the script API. The sort order changes only when a panel is opened.</summary>
    public void ReOpenSortingOrder(int panelId)
    {
    }

    /// <summary>Sets how much of the screen notch all panels avoid, from 0 to 1.</summary>
    public void SetAutoScreen(float fraction, bool isLeftRight)
    {
        foreach (var panel in panels.Values)
        {
            panel.SetAutoScreen(fraction, isLeftRight);
        }
    }

    public Vector3 WorldToScreenPoint(Vector3 point) => UICamera?.WorldToScreen(point) ?? point;

    public Vector3 ViewportToScreenPoint(Vector3 point) => UICamera is { } camera
        ? new Vector3(point.X * camera.PixelWidth, point.Y * camera.PixelHeight, point.Z)
        : point;

    private void AddOrRemoveListeners(bool isAdd)
    {
        UIEvents.AnimationStarted.Listen(OnEventUIAnimPlayStart, isAdd);
        UIEvents.AnimationEnded.Listen(OnEventUIAnimPlayEnd, isAdd);
        PanelEvents.StateChanged.Listen(OnEventUIStatusChanged, isAdd);
        UIEvents.Closed.Listen(OnEventUIClose, isAdd);
        UIEvents.FadedToClear.Listen(OnEventFadeInAndOut_CleaFinish, isAdd);
    }
}
