using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps the containers of all panels, the client's own and the scripts': what is open, in which order, and what covers
/// what. Scripts open their panels here; the client's go through <see cref="UIManagerCS"/>.
/// </summary>
[Scripted]
public sealed partial class UIManagerBase : BaseSingleton<UIManagerBase>
{
    private bool isInit;
    private SceneObject? root;

    /// <summary>The camera that draws all panels.</summary>
    public Camera? UICamera { get; set; }

    public int LayerInterval => PanelSortOrders.LayerInterval;

    public int PanelInterval => PanelSortOrders.PanelInterval;

    /// <param name="rootGo">The object with the canvas below which all panels stand.</param>
    /// <param name="uiMaskRoot">Taken and not used.</param>
    public void Init(SceneObject rootGo, SceneObject? uiMaskRoot = null)
    {
        (root, UICamera) = (rootGo, rootGo.GetComponent<Canvas>()?.Camera);
        isInit = true;
        Listen(isAdd: true);
    }

    /// <summary>To be called once a frame.</summary>
    public void Update()
    {
        if (isInit)
        {
            TickBlockClick();
            TickLoadingArs();
            templates.TickPreLoadGO(root!.Transform, loads);
            TickCacheClose();
        }
    }

    public override void Destroy()
    {
        if (!isInit)
        {
            return;
        }

        isInit = false;
        Listen(isAdd: false);
        DestroyPanels();
        wait.Clear();
        (root, UICamera) = (null, null);
    }

    /// <summary>Whether a panel is there, be it open or put away for its cache time.</summary>
    public bool IsOpen(int panelId) => panels.ContainsKey(panelId);

    public PanelContainer? GetPanelCtrl(int panelId) => panels.GetValueOrDefault(panelId);

    /// <summary>Whether the client has this panel itself; all others are the scripts'.</summary>
    public bool IsCSPanel(int panelId) => UIDefine.PanelInstanceFuncDict.ContainsKey(panelId);

    /// <summary>Whether the panel is an overlay, which covers nothing and is covered by nothing.</summary>
    public bool IsIgnoreUI(int panelId) => UIDefine.VisibleIgnoreUIDict.Contains(panelId);

    public void OpenCS(int panelId, bool isAsync) => UIManagerCS.Instance.OpenCS((PanelIdEnum)panelId, isAsync);

    public void CloseCS(int panelId) => UIManagerCS.Instance.CloseCS((PanelIdEnum)panelId);

    /// <summary>Kept for the scripts; an order changes with each opening only.</summary>
    public void ReOpenSortingOrder(int panelId)
    {
    }

    /// <summary>Passes on how much of a notch all panels keep clear of, 0 to 1.</summary>
    public void SetAutoScreen(float val, bool isLeftRight)
    {
        foreach (var panel in panels.Values)
        {
            panel.SetAutoScreen(val, isLeftRight);
        }
    }

    public Vector3 WorldToScreenPoint(Vector3 point) => UICamera?.WorldToScreen(point) ?? point;

    public Vector3 ViewportToScreenPoint(Vector3 point) => UICamera is { } camera
        ? new Vector3(point.X * camera.PixelWidth, point.Y * camera.PixelHeight, point.Z)
        : point;

    private void Listen(bool isAdd)
    {
        UIEvents.AnimationStarted.Listen(OnEventUIAnimPlayStart, isAdd);
        UIEvents.AnimationEnded.Listen(OnEventUIAnimPlayEnd, isAdd);
        PanelEvents.StateChanged.Listen(OnEventUIStatusChanged, isAdd);
        UIEvents.Closed.Listen(OnEventUIClose, isAdd);
        UIEvents.IsClear.Listen(OnEventFadeInAndOut_CleaFinish, isAdd);
    }
}
