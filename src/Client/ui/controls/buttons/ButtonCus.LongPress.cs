using FleetEngine;

namespace FleetClient;

/// <summary>Long presses: told once when a finger has rested long enough, and again when it leaves.</summary>
public partial class ButtonCus
{
    /// <summary>The seconds after which a press is a long one.</summary>
    [Authored] public float m_longPressTime = 0.5f;

    public ButtonPressEvent? m_onLongPress;

    /// <summary>A finger is down that has not been long enough.</summary>
    public bool m_isStartPress;

    /// <summary>When it came down.</summary>
    public float m_curPointDownTime;

    /// <summary>The present press is a long one.</summary>
    public bool m_longPressTrigger;

    public ButtonPressEvent OnLongPress => m_onLongPress ??= new ButtonPressEvent();

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        (m_curPointDownTime, m_isStartPress, m_longPressTrigger) = ((float)Clock.Now, true, false);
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

    /// <summary>A button that goes away under the finger hears of no up.</summary>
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
