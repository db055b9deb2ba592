using FleetEngine;

namespace FleetClient;

/// <summary>
/// Long press on a button: calls back when the press has lasted longer than a tap, and again when it ends. The owner must
/// call <see cref="Update"/> every frame. Disabled in replays.
/// </summary>
public sealed class LongPressComp
{
    /// <summary>Seconds after which a press counts as long.</summary>
    private const float LongPressTimeTV = 0.1f;

    private readonly SceneObject rootGO;
    private readonly TimerWraper longPressTW;
    private Action? onLongPressBeginCB;
    private Action? onLongPressEndCB;

    public LongPressComp(SceneObject rootGO, Action? onLongPressBeginCB, Action? onLongPressEndCB)
    {
        this.rootGO = rootGO;
        (this.onLongPressBeginCB, this.onLongPressEndCB) = (onLongPressBeginCB, onLongPressEndCB);
        longPressTW = TimerWraperPool.Instance.Get(LongPressTimerEndCB);
        UIUtil.AddUIEventByET(rootGO, PointerEventKind.Down, OnPointerDown);
        UIUtil.AddUIEventByET(rootGO, PointerEventKind.Up, OnPointerUp);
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
        if (!longPressTW.Finish)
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
        if (rootGO.GetComponent<EventTrigger>() is { } events)
        {
            events.Remove(PointerEventKind.Down, OnPointerDown);
            events.Remove(PointerEventKind.Up, OnPointerUp);
        }

        (onLongPressBeginCB, onLongPressEndCB) = (null, null);
        TimerWraperPool.Instance.Release(longPressTW);
    }

    private void OnPointerDown(PointerEvent pointer)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            IsLongPress = false;
            longPressTW.Start(false, nameof(LongPressComp), LongPressTimeTV);
        }
    }

    private void OnPointerUp(PointerEvent pointer) => End();

    private void LongPressTimerEndCB(bool isOver)
    {
        FindFinger();
        if (LPFinger is not null)
        {
            IsLongPress = true;
            onLongPressBeginCB?.Invoke();
        }
    }

    private void End()
    {
        longPressTW.Stop();
        if (IsLongPress)
        {
            onLongPressEndCB?.Invoke();
        }

        IsLongPress = false;
    }

    private void FindFinger()
    {
        for (var i = 0; LPFinger is null && i < Fingers.All.Count; i++)
        {
            var finger = Fingers.All[i];
            LPFinger = finger is { StartedOverUi: true, IsDown: true } && finger.CheckStartObjContain(rootGO)
                ? finger : null;
        }
    }
}
