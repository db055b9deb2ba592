/*
 * Drives a single looping fade, which is built when first needed and kept until Destroy kills it.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Blinking animation of a buff icon shortly before the buff ends.</summary>
internal sealed class BuffBlinking(ImageCus? icon)
{
    private const float HurriedSpeed = 5f;

    private Tween? m_sequence;
    private BuffDTState m_curDTState;

    public void Change(BuffDTState to)
    {
        // An unchanged state leaves the running fade alone instead of throwing it back to its
        // start.
        if (m_curDTState == to || icon is null)
        {
            return;
        }

        m_curDTState = to;
        m_sequence ??= icon.FadeTo(0, 1).SetLoops(-1, LoopKind.BackAndForth);
        // Undoes any transparency left by the earlier fade.
        icon.Color = Color.White;
        m_sequence.Restart();
        m_sequence.TimeScale = to == BuffDTState.DT2 ? HurriedSpeed : 1f;
        if (to == BuffDTState.None)
        {
            m_sequence.Pause();
        }
    }

    public void Destroy() => m_sequence?.Kill();
}
