/*
 * Copies the size of the object named UIRoot into the particle system once at start, so later size
 * changes have no effect.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Scales the particles of an effect to the size of the UI.</summary>
public sealed class UIEffectScale : Component
{
    public enum ScaleType
    {
        None = 0,
        ParticleSystemSize3D = 1,
    }

    [Authored]
    public ScaleType m_scaleType;

    protected override void OnStarted()
    {
        // Without this mode, the root or a particle system, the authored size stays.
        if (m_scaleType == ScaleType.ParticleSystemSize3D && SceneObject.Find("UIRoot") is { } root
            && GetComponent<ParticleSystem>() is { } particles)
        {
            var size = UiRect.Of(root).Size;
            (particles.Main.Size, particles.Main.SizeY) = (size.X, size.Y);
        }
    }
}
