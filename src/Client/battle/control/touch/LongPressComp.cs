using FleetEngine;

namespace FleetClient;

/// <summary>
/// Long press on a button: calls back when the press has lasted longer than a tap, and again when it ends. The owner must
/// call <see cref="Update"/> every frame. Disabled in replays.
/// </summary>
public sealed class LongPressComp
{
    /// <summary>Seconds after which a press counts as long.</summary>
    private const float LongPressSeconds = 0.1f;

    private readonly SceneObject buttonObject;
    private readonly TimerWraper longPressTimer;
    private Action? onLongPressBegin;
    private Action? onLongPressEnd;

    public LongPressComp(SceneObject buttonObject, Action? onLongPressBegin, Action? onLongPressEnd)
    {
        this.buttonObject = buttonObject;
        (this.onLongPressBegin, this.onLongPressEnd) = (onLongPressBegin, onLongPressEnd);
        longPressTimer = TimerWraperPool.Instance.Get(LongPressTimerEndCB);
        UIUtil.AddUIEventByET(buttonObject, PointerEventKind.Down, OnPointerDown);
        UIUtil.AddUIEventByET(buttonObject, PointerEventKind.Up, OnPointerUp);
    }

    /// <summary>True during a long press, including both callbacks.</summary>
    public bool IsLongPress
    {
        get;
        set
        {
            field = value;
            LPFinger = value ? LPFinger : null;
        }
    }

    /// <summary>Finger that presses the button; null if there is none.</summary>
    public Finger? LPFinger { get; set; }

    public void Update()
    {
        if (!longPressTimer.Finish)
        {
            FindFinger();
        }
        else if (IsLongPress && LPFinger is not { IsDown: true })
        {
            // A button that was hidden while pressed gets no pointer-up event.
            End();
        }
    }

    public void Destroy()
    {
        if (buttonObject.GetComponent<EventTrigger>() is { } eventTrigger)
        {
            eventTrigger.Remove(PointerEventKind.Down, OnPointerDown);
            eventTrigger.Remove(PointerEventKind.Up, OnPointerUp);
        }

        (onLongPressBegin, onLongPressEnd) = (null, null);
        TimerWraperPool.Instance.Release(longPressTimer);
    }

    private void OnPointerDown(PointerEvent pointer)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            IsLongPress = false;
            longPressTimer.Start(false, nameof(LongPressComp), LongPressSeconds);
        }
    }

    private void OnPointerUp(PointerEvent pointer) => End();

    private void LongPressTimerEndCB(bool isOver)
    {
        FindFinger();
        if (LPFinger is not null)
        {
            IsLongPress = true;
            onLongPressBegin?.Invoke();
        }
    }

    private void End()
    {
        longPressTimer.Stop();
        if (IsLongPress)
        {
            onLongPressEnd?.Invoke();
        }

        IsLongPress = false;
    }

    private void FindFinger()
    {
        for (var i = 0; LPFinger is null && i < Fingers.All.Count; i++)
        {
            var finger = Fingers.All[i];
            LPFinger = finger is { StartedOverUi: true, IsDown: true } && finger.CheckStartObjContain(buttonObject)
                ? finger : null;
        }
    }
}
