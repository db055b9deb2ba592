/*
 * Each frame adds the frame time to the current phase and hands its progress to Show, which sets
 * scale and shadow together; a finished phase restarts the clock and flips the direction.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Pulsating text: repeatedly grows a little while its shadow widens, then shrinks again.</summary>
public sealed class ContinueTweenText : Component, IFrameUpdate
{
    /// <summary>Duration of growing in seconds. Shrinking takes as long.</summary>
    [Authored]
    public float m_tweenTime = 1f;

    [Authored]
    public float m_toScale = 1.05f;

    [Authored]
    public float m_toSpread = 0.8f;

    private SoftShadow? shadow;
    private float elapsedSeconds;
    private bool isForward = true;

    public void FrameUpdate()
    {
        elapsedSeconds += Clock.Delta;
        // A duration of zero or less counts as complete, which avoids dividing by zero.
        var fraction = Maths.Clamp01(m_tweenTime > 0f ? elapsedSeconds / m_tweenTime : 1f);
        Show(isForward ? fraction : 1f - fraction);
        if (elapsedSeconds >= m_tweenTime)
        {
            (elapsedSeconds, isForward) = (0f, !isForward);
        }
    }

    protected override void OnStarted()
    {
        shadow = GetComponent<SoftShadow>();
        Show(0f);
    }

    private void Show(float fraction)
    {
        shadow?.Spread = fraction * m_toSpread;
        // Replaces the object's own scale: with m_toScale 1.05, a fraction of 0.5 gives 1.025 on
        // every axis.
        Transform.LocalScale = new Vector3(1f + fraction * (m_toScale - 1f));
    }
}
