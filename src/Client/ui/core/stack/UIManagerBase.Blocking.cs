namespace FleetClient;

// Clicks wait while panels load or move.
public sealed partial class UIManagerBase
{
    private readonly PanelWait wait = new();

    /// <summary>The panel that comes into sight or goes out of it.</summary>
    private PanelContainer? movingPanel;

    public bool IsTopUIAnimPlaying() => movingPanel is not null;

    private void CheckBlockClick()
    {
        if (movingPanel is not null || loads.Count > 0)
        {
            wait.Begin(isLoad: movingPanel is null);
        }
        else
        {
            wait.End();
        }
    }

    /// <summary>A panel whose end never came must not lock the player out.</summary>
    private void TickBlockClick()
    {
        if (FrameOptimizeManager.Instance.m_is16Frame && wait.IsOverdue)
        {
            if (!wait.byLoad)
            {
                movingPanel = null;
            }

            wait.End();
        }
    }

    private void OnEventUIAnimPlayStart(int panelId)
    {
        movingPanel = GetPanelCtrl(panelId);
        if (movingPanel is not null)
        {
            CheckBlockClick();
        }
    }

    private void OnEventUIAnimPlayEnd(int panelId)
    {
        if (movingPanel?.PanelId == panelId)
        {
            movingPanel = null;
            CheckBlockClick();
        }
    }
}
