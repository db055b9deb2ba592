using FleetEngine;

namespace FleetClient;

/// <summary>Light of a hit, which flashes and fades.</summary>
public sealed class HitPointLightMC : Component, IFrameUpdate
{
    private float elapsedTime;
    private Light? light;

    /// <summary>Duration of the flash, in seconds.</summary>
    [Authored]
    public float m_duration { get; set; } = 5f;

    /// <summary>Range of the light over its lifetime, which goes from 0 to 1.</summary>
    [Authored]
    public Curve? m_rangeAC { get; set; }

    [Authored]
    public Curve? m_intensityAC { get; set; }

    public bool isEnd { get; private set; }

    /// <summary>Restarts the light.</summary>
    public void Init()
    {
        (elapsedTime, isEnd) = (0, false);
        Owner.Active = true;
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (isEnd)
        {
            return;
        }

        elapsedTime += Clock.EffectDelta;
        if (elapsedTime > m_duration)
        {
            isEnd = true;
            Owner.Active = false;
        }

        light ??= GetComponent<Light>();
        light?.Range = m_rangeAC?.Evaluate(elapsedTime / m_duration) ?? light.Range;
        light?.Intensity = m_intensityAC?.Evaluate(elapsedTime / m_duration) ?? light.Intensity;
    }
}
