using static FleetClient.UIState;

namespace FleetClient;

public abstract partial class BasePanel
{
    private PanelAnimator? animator;
    private Action? completed;
    private Action<bool>? halfWay;

    /// <summary>True while the panel is being hidden in order to close. It can't be shown during that time.</summary>
    private bool isClosing;
    private Action? closed;

    public bool IsShow() => m_panelContainer.UIState is Show or UIState.ShowAnim;

    public bool IsHide() => m_panelContainer.UIState is Hide or UIState.HideAnim;

    public void ShowAnim() => ShowAnimWithCB(null);

    /// <summary>Shows the panel. The callback runs when it is fully visible, immediately if it already is.</summary>
    public void ShowAnimWithCB(Action? cb)
    {
        if (!isClosing)
        {
            Go(UIState.ShowAnim, Show, cb, ShowAnimCB);
        }
    }

    /// <summary>Shows the panel. The callback runs halfway through the transition.</summary>
    public void ShowAnimHalfWayCB(Action<bool>? cb)
    {
        halfWay = cb;
        ShowAnimWithCB(null);
    }

    public void HideAnim() => HideAnimWithCB(null);

    /// <summary>
    /// Hides the panel without closing it. The callback runs when it is fully hidden, immediately if it already is.
    /// </summary>
    public void HideAnimWithCB(Action? cb) => Go(UIState.HideAnim, Hide, cb, HideAnimCB);

    public void HideAnimHalfWayCB(Action<bool>? cb)
    {
        halfWay = cb;
        HideAnimWithCB(null);
    }

    /// <inheritdoc cref="ForceCloseAnim"/>
    public void Exit(Action? cb = null) => ForceCloseAnim(cb);

    /// <summary>Hides and closes the panel, then calls back.</summary>
    public void ForceCloseAnim(Action? cb)
    {
        isClosing = true;
        closed += cb;
        HideAnimWithCB(null);
        if (m_panelContainer.UIState == Hide)
        {
            EndForceClose();
        }
    }

    /// <summary>Closes the panel without an animation.</summary>
    public void ForceClose()
    {
        if (!isDestroyed)
        {
            UIManagerCS.Instance.Close(m_panelContainer.PanelId);
        }
    }

    protected virtual void ShowAnimCB() => m_panelContainer.UIState = Show;

    protected virtual void HideAnimCB() => m_panelContainer.UIState = Hide;

    /// <summary>
    /// Shows a panel that was just opened. Below the loading screen there is no animation: the panel appears immediately,
    /// or on the base layer, after the loading screen has closed.
    /// </summary>
    private void Appear()
    {
        if (UIManagerBase.Instance.IsIgnoreUI(m_panelContainer.PanelId) || !m_panelContainer.IsLoading())
        {
            ShowAnimWithCB(null);
        }
        else if (m_panelContainer.Layer != 0)
        {
            ShowAnimCB();
        }
        else
        {
            HideAnimCB();
        }
    }

    private void Go(UIState way, UIState end, Action? cb, Action animatorEnded)
    {
        if (m_panelContainer.UIState == end)
        {
            cb?.Invoke();
            return;
        }

        completed = cb;
        if (m_panelContainer.UIState != way)
        {
            m_panelContainer.UIState = way;
            animator?.Play(end.ToString(), animatorEnded);
        }
    }

    private void CompleteAnim(bool isForward)
    {
        if (isForward)
        {
            ShowAnimCB();
        }
        else
        {
            HideAnimCB();
        }

        var called = completed;
        completed = null;
        called?.Invoke();
        if (!isForward)
        {
            EndForceClose();
        }
    }

    /// <summary>Shows a panel again that was requested while it was closing.</summary>
    private void CancelForceClose()
    {
        if (isClosing)
        {
            (isClosing, closed) = (false, null);
            ShowAnimWithCB(null);
        }
    }

    private void EndForceClose()
    {
        if (isClosing)
        {
            var called = closed;
            (isClosing, closed) = (false, null);
            ForceClose();
            called?.Invoke();
        }
    }

    private void PassHalfWay(bool isForward)
    {
        var called = halfWay;
        halfWay = null;
        called?.Invoke(isForward);
    }

    private void BackTopView()
    {
        if (IsPlayAnimWhenOpen() && IsHide())
        {
            ShowAnimWithCB(null);
        }
    }
}
