namespace FleetClient;

// Full-screen panels cover what lies below them, the scene included, once they are fully there.
public sealed partial class UIManagerBase
{
    private int fullScreenCount;
    private bool isTopRootForward;

    /// <summary>Which way the top parts of panels have gone last; the next panel below follows a change.</summary>
    public bool IsTopRootTweenPlayForward
    {
        get => isTopRootForward;
        set
        {
            if (isTopRootForward != value)
            {
                isTopRootForward = value;
                stack.Skip(1).FirstOrDefault(static panel => panel.IsHasTopRootTween())
                    ?.UpdateTopRootTweenPlayState();
            }
        }
    }

    /// <summary>Has the next panel begin as if none had stepped aside, without telling those that are open.</summary>
    public void EnterFightClose(bool isLogin) => isTopRootForward = false;

    /// <summary>The order below which the loading screen, or a fade that is under way, covers all; else 0.</summary>
    public int GetLoadingSortingOrder()
    {
        var cover = FadeInAndOutPanel.IsFading() ? PanelIdEnum.FadeInAndOutPanel : PanelIdEnum.Loading;
        return GetPanelCtrl((int)cover)?.SortingOrder ?? 0;
    }

    public bool IsOpenLoading() => GetLoadingSortingOrder() > 0;

    private void OnEventUIStatusChanged(int panelId, UIState state)
    {
        if (fullScreenCount < 1 || state is UIState.Hide or UIState.None
            || GetPanelCtrl(panelId) is not { FullScreen: true } panel)
        {
            return;
        }

        var covers = state == UIState.Show;
        if (fullScreenCount == 1)
        {
            CSharpCallLuaPort.Instance.SetScreenCameraActiveByUI(!covers);
        }

        if (IsIgnoreUI(panelId))
        {
            return;
        }

        foreach (var other in stack)
        {
            if (other == panel)
            {
                continue;
            }

            if (other.SortingOrder < panel.SortingOrder)
            {
                other.SetActiveByFramework(!covers);
            }

            if (other is { FullScreen: true, IsActve: true })
            {
                break;
            }
        }
    }

    /// <summary>The end of the loading screen brings back what it covered.</summary>
    private void OnEventUIClose(int panelId, bool isOverlay)
    {
        if (panelId == (int)PanelIdEnum.Loading)
        {
            OnEventFadeInAndOut_CleaFinish();
        }
    }

    /// <summary>Panels of the base layer may have waited for this to show themselves.</summary>
    private void OnEventFadeInAndOut_CleaFinish() =>
        ShowStack(isBack: static (panel, isFirst) => isFirst || panel.Layer == 0);

    /// <summary>Shows the stack from the top down to the first panel that covers all below it.</summary>
    /// <param name="isBack">Which open panels are told that they are in view again.</param>
    private void ShowStack(Func<PanelContainer, bool, bool> isBack)
    {
        var isFirst = true;
        foreach (var panel in stack.ToArray())
        {
            panel.SetActiveByFramework(true);
            if (!panel.IsActve)
            {
                continue;
            }

            if (isBack(panel, isFirst))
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
