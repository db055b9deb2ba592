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
    private const float showRotateDelayTime = 1f;

    private readonly SceneObject? container;
    private readonly SceneObject? rotateContainer;
    private readonly SceneObject? bgGO;
    private readonly ReconnectWindowComp reconnectWindowComp;
    private readonly HashSet<WaitTypeEnum> waitTypes = [];
    private readonly TimerWraper showRotateTW;

    public WaitingPanel(PanelContainer panelContainer)
        : base(panelContainer)
    {
        container = Find<UiRect>("NoTouch")?.Owner;
        rotateContainer = Find<UiRect>("RotateContainer")?.Owner;
        bgGO = Find<UiRect>("bg")?.Owner;
        reconnectWindowComp = new ReconnectWindowComp(Find<UIReference>("ReconnectWindowUIRef"));
        showRotateTW = TimerWraperPool.Instance.Get(_ => ShowSign());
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
        TimerWraperPool.Instance.Release(showRotateTW);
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
        var isLost = waitTypes.Contains(WaitTypeEnum.ReconnectNoNet);
        RefreshBlocker();
        reconnectWindowComp.ShowOrHide(isLost);
        if (isLost || waitTypes.Count == 0 || waitTypes is { Count: 1 } && waitTypes.Contains(WaitTypeEnum.LoadUIRes))
        {
            HideRotate();
            UIUtil.SetGoActive(bgGO, isLost);
        }
        else if (waitTypes.Contains(WaitTypeEnum.ReconnectNet))
        {
            ShowSign();
        }
        else
        {
            ShowRotate();
        }
    }

    /// <summary>
    /// Shows or hides the touch blocker. It appears only when no finger is down, because the finger's click would be lost. If
    /// one was released in this frame, its click has probably caused the wait, so no other finger may repeat it.
    /// </summary>
    private void RefreshBlocker()
    {
        var canAppear = Fingers.All.Count == 0 || Fingers.All.Any(static finger => !finger.IsDown);
        UIUtil.SetGoActive(container, waitTypes.Count > 0 && (container is { Active: true } || canAppear));
    }

    /// <summary>Blocks touches that begin during the wait, even if another finger has been down since before.</summary>
    private void OnFingerDown(Finger finger) => UIUtil.SetGoActive(container, waitTypes.Count > 0);

    private void ShowSign()
    {
        UIUtil.SetGoActive(rotateContainer, true);
        UIUtil.SetGoActive(bgGO, true);
    }

    /// <summary>Shows the waiting indicator after the delay, unless it is already visible.</summary>
    private void ShowRotate()
    {
        if (rotateContainer is { Active: false })
        {
            showRotateTW.Stop();
            showRotateTW.Start(isDebug: false, nameof(WaitingPanel), showRotateDelayTime);
        }
    }

    private void HideRotate()
    {
        showRotateTW.Stop();
        UIUtil.SetGoActive(rotateContainer, false);
    }
}
