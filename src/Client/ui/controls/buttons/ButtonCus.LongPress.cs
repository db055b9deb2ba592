using FleetEngine;

namespace FleetClient;

/// <summary>Long-press detection. The event is raised after the long-press time and again on release.</summary>
public partial class ButtonCus
{
    /// <summary>Seconds until a press counts as a long press.</summary>
    [Authored] public float m_longPressTime = 0.5f;

    public ButtonPressEvent? m_onLongPress;

    /// <summary>True while the button is pressed but the long-press time hasn't passed.</summary>
    public bool m_isStartPress;

    /// <summary>Time in seconds at which the current press began.</summary>
    public float m_curPointDownTime;

    /// <summary>True if the current press is a long press.</summary>
    public bool m_longPressTrigger;

    /// <summary>Raised when a press begins, which may become a click or a long press.</summary>
    public event Action? Pressed;

    public ButtonPressEvent OnLongPress => m_onLongPress ??= new ButtonPressEvent();

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        (m_curPointDownTime, m_isStartPress, m_longPressTrigger) = ((float)Clock.Now, true, false);
        Pressed?.Invoke();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        EndPress();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        EndPress();
    }

    /// <summary>Ends the press, because a disabled button receives no pointer-up event.</summary>
    protected override void OnDisabled()
    {
        EndPress();
        base.OnDisabled();
    }

    private void CheckLongPress()
    {
        if (m_isStartPress && !m_longPressTrigger && Clock.Now > m_curPointDownTime + m_longPressTime)
        {
            (m_longPressTrigger, m_isStartPress) = (true, false);
            m_onLongPress?.Invoke(true);
        }
    }

    private void EndPress()
    {
        m_isStartPress = false;
        if (m_longPressTrigger)
        {
            m_longPressTrigger = false;
            m_onLongPress?.Invoke(false);
        }
    }
}
