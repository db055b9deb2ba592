namespace FleetClient;

// Clicks wait while panels load or move.
public sealed partial class UIManagerBase
{
    private readonly PanelWait m_openWaitData = new();

    /// <summary>The panel that comes into sight or goes out of it.</summary>
    private PanelContainer? m_animPanelContainer;

    public bool IsTopUIAnimPlaying() => m_animPanelContainer is not null;

    private void CheckBlockClick()
    {
        if (m_animPanelContainer is not null || m_loadingARs.Count > 0)
        {
            m_openWaitData.Begin(isLoad: m_animPanelContainer is null);
        }
        else
        {
            m_openWaitData.End();
        }
    }

    /// <summary>A panel whose end never came must not lock the player out.</summary>
    private void TickBlockClick()
    {
        if (FrameOptimizeManager.Instance.m_is16Frame && m_openWaitData.IsOverdue)
        {
            if (!m_openWaitData.byLoad)
            {
                m_animPanelContainer = null;
            }

            m_openWaitData.End();
        }
    }

    private void OnEventUIAnimPlayStart(int panelId)
    {
        m_animPanelContainer = GetPanelCtrl(panelId);
        if (m_animPanelContainer is not null)
        {
            CheckBlockClick();
        }
    }

    private void OnEventUIAnimPlayEnd(int panelId)
    {
        if (m_animPanelContainer?.PanelId == panelId)
        {
            m_animPanelContainer = null;
            CheckBlockClick();
        }
    }
}
