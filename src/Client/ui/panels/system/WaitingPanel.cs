using FleetEngine;

namespace FleetClient;

/// <summary>
/// Blocks input while the game is waiting, and shows a waiting indicator after a short delay. Controlled by events. Stays
/// open while the client is running. A click that has already begun isn't blocked.
/// </summary>
[NativePanel(PanelIdEnum.WaitingPanel)]
public sealed class WaitingPanel : BasePanelSingleton<WaitingPanel>
{
    /// <summary>Seconds until the waiting indicator appears.</summary>
    private const float IndicatorDelaySeconds = 1f;

    private readonly SceneObject? touchBlocker;
    private readonly SceneObject? indicator;
    private readonly SceneObject? background;
    private readonly ReconnectWindowComp reconnectWindowComp;
    private readonly HashSet<WaitTypeEnum> waitTypes = [];
    private readonly TimerWraper indicatorTimer;

    public WaitingPanel(PanelContainer panelContainer)
        : base(panelContainer)
    {
        touchBlocker = Find<UiRect>("NoTouch")?.Owner;
        indicator = Find<UiRect>("RotateContainer")?.Owner;
        background = Find<UiRect>("bg")?.Owner;
        reconnectWindowComp = new ReconnectWindowComp(Find<UIReference>("ReconnectWindowUIRef"));
        indicatorTimer = TimerWraperPool.Instance.Get(_ => ShowIndicator());
        Refresh();
    }

    protected override void AddListener(bool isAdd)
    {
        Fingers.TouchBegan -= OnFingerDown;
        if (isAdd)
        {
            Fingers.TouchBegan += OnFingerDown;
        }

        NetworkEvents.ShowWaiting.Listen(OnWaitTypeChange, isAdd);
        NetworkEvents.ClearWaiting.Listen(OnWaitTypeClear, isAdd);
    }

    protected override void OnUpdate()
    {
        reconnectWindowComp.Update();
        RefreshBlocker();
    }

    protected override void OnDestroy()
    {
        reconnectWindowComp.Destroy();
        waitTypes.Clear();
        TimerWraperPool.Instance.Release(indicatorTimer);
    }

    private void OnWaitTypeChange(WaitTypeEnum waitType, bool isAdd)
    {
        if (isAdd ? waitTypes.Add(waitType) : waitTypes.Remove(waitType))
        {
            Refresh();
        }
    }

    private void OnWaitTypeClear()
    {
        waitTypes.Clear();
        Refresh();
    }

    private void Refresh()
    {
        var isConnectionLost = waitTypes.Contains(WaitTypeEnum.ReconnectNoNet);
        RefreshBlocker();
        reconnectWindowComp.ShowOrHide(isConnectionLost);
        if (isConnectionLost || waitTypes.Count == 0 || waitTypes is { Count: 1 } && waitTypes.Contains(WaitTypeEnum.LoadUIRes))
        {
            HideIndicator();
            UIUtil.SetGoActive(background, isConnectionLost);
        }
        else if (waitTypes.Contains(WaitTypeEnum.ReconnectNet))
        {
            ShowIndicator();
        }
        else
        {
            ShowIndicatorDelayed();
        }
    }

    /// <summary>
    /// Shows or hides the touch blocker. It appears only when no finger is down, because the finger's click would be lost. If
    /// one was released in this frame, its click has probably caused the wait, so no other finger may repeat it.
    /// </summary>
    private void RefreshBlocker()
    {
        var canAppear = Fingers.All.Count == 0 || Fingers.All.Any(static finger => !finger.IsDown);
        UIUtil.SetGoActive(touchBlocker, waitTypes.Count > 0 && (touchBlocker is { Active: true } || canAppear));
    }

    /// <summary>Blocks touches that begin during the wait, even if another finger has been down since before.</summary>
    private void OnFingerDown(Finger finger) => UIUtil.SetGoActive(touchBlocker, waitTypes.Count > 0);

    private void ShowIndicator()
    {
        UIUtil.SetGoActive(indicator, true);
        UIUtil.SetGoActive(background, true);
    }

    /// <summary>Shows the waiting indicator after the delay, unless it is already visible.</summary>
    private void ShowIndicatorDelayed()
    {
        if (indicator is { Active: false })
        {
            indicatorTimer.Stop();
            indicatorTimer.Start(isDebug: false, nameof(WaitingPanel), IndicatorDelaySeconds);
        }
    }

    private void HideIndicator()
    {
        indicatorTimer.Stop();
        UIUtil.SetGoActive(indicator, false);
    }
}
