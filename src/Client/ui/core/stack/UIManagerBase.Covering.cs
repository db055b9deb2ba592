namespace FleetClient;

// A full-screen panel covers everything below it, including the scene, once it is fully shown.
public sealed partial class UIManagerBase
{
    private int fullScreenCount;
    private bool isTopRootForward;

    /// <summary>
    /// Last direction in which the top parts of panels moved (<see cref="TopRootTween"/>). A change also updates the next
    /// panel below.
    /// </summary>
    public bool IsTopRootTweenPlayForward
    {
        get => isTopRootForward;
        set
        {
            if (isTopRootForward != value)
            {
                isTopRootForward = value;
                panelStack.Skip(1).FirstOrDefault(static panel => panel.IsHasTopRootTween())
                    ?.UpdateTopRootTweenPlayState();
            }
        }
    }

    /// <summary>Resets <see cref="IsTopRootTweenPlayForward"/> without updating open panels.</summary>
    public void EnterFightClose(bool isLogin) => isTopRootForward = false;

    /// <summary>
    /// Sort order of the loading screen or of a running screen fade, which cover all panels below. 0 if there is none.
    /// </summary>
    public int GetLoadingSortingOrder()
    {
        var coveringPanelId = FadeInAndOutPanel.IsFading() ? PanelIdEnum.FadeInAndOutPanel : PanelIdEnum.Loading;
        return GetPanelCtrl((int)coveringPanelId)?.SortingOrder ?? 0;
    }

    public bool IsOpenLoading() => GetLoadingSortingOrder() > 0;

    private void OnEventUIStatusChanged(int panelId, UIState state)
    {
        if (fullScreenCount < 1 || state is UIState.Hide or UIState.None
            || GetPanelCtrl(panelId) is not { FullScreen: true } panel)
        {
            return;
        }

        var isCovering = state == UIState.Show;
        if (fullScreenCount == 1)
        {
            CSharpCallLuaPort.Instance.SetScreenCameraActiveByUI(!isCovering);
        }

        if (IsIgnoreUI(panelId))
        {
            return;
        }

        foreach (var other in panelStack)
        {
            if (other == panel)
            {
                continue;
            }

            if (other.SortingOrder < panel.SortingOrder)
            {
                other.SetActiveByFramework(!isCovering);
            }

            if (other is { FullScreen: true, IsActve: true })
            {
                break;
            }
        }
    }

    /// <summary>When the loading screen closes, shows the panels that it covered.</summary>
    private void OnEventUIClose(int panelId, bool isOverlay)
    {
        if (panelId == (int)PanelIdEnum.Loading)
        {
            OnEventFadeInAndOut_CleaFinish();
        }
    }

    /// <summary>
    /// Shows panels after a screen fade has ended. Also notifies panels of the base layer, which may have waited for this
    /// before showing themselves.
    /// </summary>
    private void OnEventFadeInAndOut_CleaFinish() =>
        ShowStack(shouldNotify: static (panel, isFirst) => isFirst || panel.Layer == 0);

    /// <summary>Shows the panels from the topmost one down to the first that covers everything below it.</summary>
    /// <param name="shouldNotify">Returns true for panels to be notified that they are visible again. Arguments: the panel, and
    /// whether it is the topmost.</param>
    private void ShowStack(Func<PanelContainer, bool, bool> shouldNotify)
    {
        var isFirst = true;
        foreach (var panel in panelStack.ToArray())
        {
            panel.SetActiveByFramework(true);
            if (!panel.IsActve)
            {
                continue;
            }

            if (shouldNotify(panel, isFirst))
            {
                panel.BackTopView();
            }

            isFirst = false;
            if (panel.FullScreen)
            {
                break;
            }
        }
    }
}
