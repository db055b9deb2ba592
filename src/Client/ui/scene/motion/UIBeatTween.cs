using FleetEngine;

namespace FleetClient;

/// <summary>Makes a row of UI objects jump one after another, repeatedly.</summary>
public sealed class UIBeatTween : Component
{
    private const float MinInterval = 0.1f;

    /// <summary>Vertical position of the objects at rest.</summary>
    [Authored]
    public float m_beginY;

    [Authored]
    public float m_endY;

    /// <summary>
    /// Duration in seconds. Each object waits for a quarter of this time, then takes half of it to move up and half to move
    /// down.
    /// </summary>
    [Authored]
    public float m_intervalTime = MinInterval;

    [Authored]
    public UiRect[]? m_childTS;

    private Tween? jumpSequence;

    protected override void OnEnabled()
    {
        if (m_childTS is null)
        {
            Enabled = false;
            return;
        }

        m_intervalTime = m_intervalTime > 0f ? m_intervalTime : MinInterval;
        jumpSequence ??= CreateSequence(m_childTS);
        jumpSequence.Play();
    }

    protected override void OnDisabled() => jumpSequence?.Pause();

    protected override void OnDestroyed()
    {
        jumpSequence?.Kill();
        (jumpSequence, m_childTS) = (null, null);
    }

    private Sequence CreateSequence(UiRect[] children)
    {
        var sequence = new Sequence();
        foreach (var child in children)
        {
            sequence.AppendInterval(m_intervalTime * 0.25f)
                .Append(child.AnchorMoveYTo(m_endY, m_intervalTime * 0.5f).SetEase(Ease.Linear))
                .Append(child.AnchorMoveYTo(m_beginY, m_intervalTime * 0.5f).SetEase(Ease.Linear));
        }

        sequence.SetEase(Ease.Linear).SetLoops(-1);
        return sequence;
    }
}
