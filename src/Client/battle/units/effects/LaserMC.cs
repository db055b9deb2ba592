using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Component on the template of a beam that refers to its parts. The lines run along the local z axis.</summary>
public sealed class LaserMC : Component
{
    [Authored]
    public List<LineRenderer> m_lineRenderers { get; set; } = [];

    /// <summary>Effect at the muzzle. If the template sets none, the child named "Loop" is used.</summary>
    [Authored]
    public Transform? m_beginPointEffectTran { get; set; }

    [Authored]
    public Transform? m_endPointEffectTran { get; set; }

    [Authored]
    public Collider? m_boxCollider { get; set; }

    /// <summary>Time in which the beam fades in, in seconds.</summary>
    [Authored]
    public float m_fadeInDuration { get; set; }

    [Authored]
    public float m_fadeOutDuration { get; set; }

    /// <summary>Original start and end width of each line. Null before the first use.</summary>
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
