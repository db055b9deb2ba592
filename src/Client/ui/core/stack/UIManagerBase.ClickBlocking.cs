namespace FleetClient;

// Blocks clicks while panels are loading or animated.
public sealed partial class UIManagerBase
{
    private readonly PanelClickBlocker clickBlocker = new();

    /// <summary>The panel that is currently being shown or hidden.</summary>
    private PanelContainer? animatedPanel;

    public bool IsTopUIAnimPlaying() => animatedPanel is not null;

    private void CheckBlockClick()
    {
        if (animatedPanel is not null || loadRequests.Count > 0)
        {
            clickBlocker.StartBlocking(isLoading: animatedPanel is null);
        }
        else
        {
            clickBlocker.StopBlocking();
        }
    }

    /// <summary>Unblocks clicks after the maximum time, in case the end of an animation was never reported.</summary>
    private void TickBlockClick()
    {
        if (FrameOptimizeManager.Instance.m_is16Frame && clickBlocker.IsOverdue)
        {
            if (!clickBlocker.IsBlockedByLoading)
            {
                animatedPanel = null;
            }

            clickBlocker.StopBlocking();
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

        animatedPanel = GetPanelCtrl(panelId);
        if (animatedPanel is not null)
        {
            CheckBlockClick();
        }
    }

    private void OnEventUIAnimPlayEnd(int panelId)
    {
        if (animatedPanel?.PanelId == panelId)
        {
            animatedPanel = null;
            CheckBlockClick();
        }
    }
}
