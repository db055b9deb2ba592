using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Stands on the template of a beam and names its parts. Its lines run along z, in the beam's own space.</summary>
public sealed class LaserMC : Component
{
    [Authored]
    public List<LineRenderer> m_lineRenderers { get; set; } = [];

    /// <summary>Shown at the muzzle; the child "Loop" when the template names none.</summary>
    [Authored]
    public Transform? m_beginPointEffectTran { get; set; }

    [Authored]
    public Transform? m_endPointEffectTran { get; set; }

    [Authored]
    public Collider? m_boxCollider { get; set; }

    /// <summary>Seconds.</summary>
    [Authored]
    public float m_fadeInDuration { get; set; }

    [Authored]
    public float m_fadeOutDuration { get; set; }

    /// <summary>The widths of each line at its start and end, as authored; none before the first use.</summary>
    public Vector2[]? beginLineWidths { get; set; }

    public Vector3 loopScale { get; private set; } = Vector3.One;

    protected override void OnCreated()
    {
        if (m_beginPointEffectTran is null && Owner.FindChildCustom("Loop", includeInactive: true) is { } loop)
        {
            (m_beginPointEffectTran, loopScale) = (loop.Transform, loop.Transform.LocalScale);
            loop.Active = false;
        }
    }
}
