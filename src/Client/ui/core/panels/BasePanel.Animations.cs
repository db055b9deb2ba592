using static FleetClient.UIState;

namespace FleetClient;

public abstract partial class BasePanel
{
    private PanelAnimator? animator;
    private Action? onTransitionEnd;
    private Action<bool>? onHalfway;

    /// <summary>True while the panel is being hidden in order to close. It can't be shown during that time.</summary>
    private bool isClosing;
    private Action? onClosed;

    public bool IsShow() => m_panelContainer.UIState is Show or UIState.ShowAnim;

    public bool IsHide() => m_panelContainer.UIState is Hide or UIState.HideAnim;

    public void ShowAnim() => ShowAnimWithCB(null);

    /// <summary>Shows the panel. The callback runs when it is fully visible, immediately if it already is.</summary>
    public void ShowAnimWithCB(Action? callback)
    {
        if (!isClosing)
        {
            StartTransition(UIState.ShowAnim, Show, callback, ShowAnimCB);
        }
    }

    /// <summary>Shows the panel. The callback runs halfway through the transition.</summary>
    public void ShowAnimHalfWayCB(Action<bool>? callback)
    {
        onHalfway = callback;
        ShowAnimWithCB(null);
    }

    public void HideAnim() => HideAnimWithCB(null);

    /// <summary>
    /// Hides the panel without closing it. The callback runs when it is fully hidden, immediately if it already is.
    /// </summary>
    public void HideAnimWithCB(Action? callback) => StartTransition(UIState.HideAnim, Hide, callback, HideAnimCB);

    public void HideAnimHalfWayCB(Action<bool>? callback)
    {
        onHalfway = callback;
        HideAnimWithCB(null);
    }

    /// <inheritdoc cref="ForceCloseAnim"/>
    public void Exit(Action? callback = null) => ForceCloseAnim(callback);

    /// <summary>Hides and closes the panel, then calls back.</summary>
    public void ForceCloseAnim(Action? callback)
    {
        isClosing = true;
        onClosed += callback;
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
    private void ShowAfterOpening()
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

    private void StartTransition(UIState transitionState, UIState endState, Action? callback, Action onAnimatorEnd)
    {
        if (m_panelContainer.UIState == endState)
        {
            callback?.Invoke();
            return;
        }

        onTransitionEnd = callback;
        if (m_panelContainer.UIState != transitionState)
        {
            m_panelContainer.UIState = transitionState;
            animator?.Play(endState.ToString(), onAnimatorEnd);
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

        var callback = onTransitionEnd;
        onTransitionEnd = null;
        callback?.Invoke();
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
            (isClosing, onClosed) = (false, null);
            ShowAnimWithCB(null);
        }
    }

    private void EndForceClose()
    {
        if (isClosing)
        {
            var callback = onClosed;
            (isClosing, onClosed) = (false, null);
            ForceClose();
            callback?.Invoke();
        }
    }

    private void OnHalfway(bool isForward)
    {
        var callback = onHalfway;
        onHalfway = null;
        callback?.Invoke(isForward);
    }

    private void BackTopView()
    {
        if (IsPlayAnimWhenOpen() && IsHide())
        {
            ShowAnimWithCB(null);
        }
    }
}
