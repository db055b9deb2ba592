/*
 * Runs one endless fade on the icon, created at the first state change and then reused. The state
 * selects normal speed, fast speed or pause.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Blinking animation of a buff icon shortly before the buff ends.</summary>
internal sealed class BuffBlinker(ImageCus? icon)
{
    private const float FastSpeed = 5f;

    private Tween? m_sequence;
    private BuffDTState m_curDTState;

    public void SetBlinkState(BuffDTState state)
    {
        // Repeated calls with the same state must not restart the fade.
        if (m_curDTState == state || icon is null)
        {
            return;
        }

        m_curDTState = state;
        m_sequence ??= icon.FadeTo(0, 1).SetLoops(-1, LoopKind.BackAndForth);
        // The previous fade may have left the icon half transparent.
        icon.Color = Color.White;
        m_sequence.Restart();
        m_sequence.TimeScale = state == BuffDTState.DT2 ? FastSpeed : 1f;
        if (state == BuffDTState.None)
        {
            m_sequence.Pause();
        }
    }

    public void Destroy() => m_sequence?.Kill();
}
