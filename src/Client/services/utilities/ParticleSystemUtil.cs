using FleetEngine;

namespace FleetClient;

public static class ParticleSystemUtil
{
    /// <summary>
    /// Duration of a particle effect in seconds, until its last particle disappears: -1 if a part of it loops, 0 without
    /// particles.
    /// </summary>
    public static float ParticleSystemLength(Transform transform)
    {
        var maxLength = 0f;
        foreach (var system in transform.Owner.GetComponentsInChildren<ParticleSystem>(includeInactive: true))
        {
            if (!system.Emission.Enabled)
            {
                continue;
            }

            if (system.Main.Loops)
            {
                return -1f;
            }

            var (delay, lifetime) = (system.Main.StartDelay.Evaluate(0f, 1f), system.Main.Lifetime.Evaluate(0f, 1f));
            var emissionTime = system.Emission.RateOverTime.Evaluate(0f, 1f) > 0f ? system.Main.Duration : 0f;
            maxLength = MathF.Max(maxLength, delay + MathF.Max(emissionTime, lifetime));
        }

        return maxLength;
    }
}
