using static FleetClient.UIState;

namespace FleetClient;

// A panel's way in and out of sight.
public abstract partial class BasePanel
{
    private PanelAnimator? m_anim;
    private Action? m_animCompletedCB;
    private Action<bool>? m_animHalfWayCB;

    /// <summary>The panel closes as soon as it is hidden, and refuses to be shown until then.</summary>
    private bool m_isForceCloseAnim;
    private Action? m_closedCB;

    public bool IsShow() => m_panelContainer.UIState is Show or UIState.ShowAnim;

    public bool IsHide() => m_panelContainer.UIState is Hide or UIState.HideAnim;

    public void ShowAnim() => ShowAnimWithCB(null);

    /// <summary>Shows the panel and calls back when it is fully there, at once if it is already.</summary>
    public void ShowAnimWithCB(Action? cb)
    {
        if (!m_isForceCloseAnim)
        {
            Go(UIState.ShowAnim, Show, cb, ShowAnimCB);
        }
    }

    /// <summary>Shows the panel and calls back when it is half way there.</summary>
    public void ShowAnimHalfWayCB(Action<bool>? cb)
    {
        m_animHalfWayCB = cb;
        ShowAnimWithCB(null);
    }

    public void HideAnim() => HideAnimWithCB(null);

    /// <summary>Hides the panel and calls back when it is gone, at once if it is already. It stays open.</summary>
    public void HideAnimWithCB(Action? cb) => Go(UIState.HideAnim, Hide, cb, HideAnimCB);

    public void HideAnimHalfWayCB(Action<bool>? cb)
    {
        m_animHalfWayCB = cb;
        HideAnimWithCB(null);
    }

    /// <inheritdoc cref="ForceCloseAnim"/>
    public void Exit(Action? cb = null) => ForceCloseAnim(cb);

    /// <summary>Hides the panel, closes it, and calls back then.</summary>
    public void ForceCloseAnim(Action? cb)
    {
        m_isForceCloseAnim = true;
        m_closedCB += cb;
        HideAnimWithCB(null);
        if (m_panelContainer.UIState == Hide)
        {
            EndForceClose();
        }
    }

    /// <summary>Closes the panel as it stands.</summary>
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
    /// Below the loading screen nobody sees a panel come: it is there at once, or, on the base layer, waits for the end
    /// of the loading.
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

        m_animCompletedCB = cb;
        if (m_panelContainer.UIState != way)
        {
            m_panelContainer.UIState = way;
            m_anim?.Play(end.ToString(), animatorEnded);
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

        var completed = m_animCompletedCB;
        m_animCompletedCB = null;
        completed?.Invoke();
        if (!isForward)
        {
            EndForceClose();
        }
    }

    /// <summary>A panel that is asked for on its way out comes back.</summary>
    private void CancelForceClose()
    {
        if (m_isForceCloseAnim)
        {
            (m_isForceCloseAnim, m_closedCB) = (false, null);
            ShowAnimWithCB(null);
        }
    }

    private void EndForceClose()
    {
        if (m_isForceCloseAnim)
        {
            var closed = m_closedCB;
            (m_isForceCloseAnim, m_closedCB) = (false, null);
            ForceClose();
            closed?.Invoke();
        }
    }

    private void PassHalfWay(bool isForward)
    {
        var passed = m_animHalfWayCB;
        m_animHalfWayCB = null;
        passed?.Invoke(isForward);
    }

    private void BackTopView()
    {
        if (IsPlayAnimWhenOpen() && IsHide())
        {
            ShowAnimWithCB(null);
        }
    }
}
