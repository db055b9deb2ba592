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

    private SoftShadow? trueShadow;
    private float addTime;
    private bool isForward = true;

    public void FrameUpdate()
    {
        addTime += Clock.Delta;
        var share = Maths.Clamp01(m_tweenTime > 0f ? addTime / m_tweenTime : 1f);
        Show(isForward ? share : 1f - share);
        if (addTime >= m_tweenTime)
        {
            (addTime, isForward) = (0f, !isForward);
        }
    }

    protected override void OnStarted()
    {
        trueShadow = GetComponent<SoftShadow>();
        Show(0f);
    }

    private void Show(float share)
    {
        trueShadow?.Spread = share * m_toSpread;
        Transform.LocalScale = new Vector3(1f + share * (m_toScale - 1f));
    }
}
