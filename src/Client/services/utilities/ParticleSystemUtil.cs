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
        var longest = 0f;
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

            var (delay, life) = (system.Main.StartDelay.At(0f, 1f), system.Main.Lifetime.At(0f, 1f));
            var births = system.Emission.RateOverTime.At(0f, 1f) > 0f ? system.Main.Duration : 0f;
            longest = MathF.Max(longest, delay + MathF.Max(births, life));
        }

        return longest;
    }
}
