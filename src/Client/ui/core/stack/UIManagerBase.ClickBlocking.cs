namespace FleetClient;

// Blocks clicks while panels are loading or animated.
public sealed partial class UIManagerBase
{
    private readonly PanelWait wait = new();

    /// <summary>The panel that is currently being shown or hidden.</summary>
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

    /// <summary>Unblocks clicks after the maximum time, in case the end of an animation was never reported.</summary>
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
        // Hints and film bars come and go by themselves, when the player may be pressing a button or giving an order. The
        // panels of battles and replays are hidden during a film.
        if ((PanelIdEnum)panelId is PanelIdEnum.WeakGuide or PanelIdEnum.PlotEffect or PanelIdEnum.Battle
            or PanelIdEnum.BattleLOGPanel)
        {
            return;
        }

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
