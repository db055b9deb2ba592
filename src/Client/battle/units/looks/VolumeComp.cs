using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Size of a ship, read once from the first box collider of its model. Positions are relative to the ship.
/// </summary>
public sealed class VolumeComp
{
    public VolumeComp(Spaceship ownerSP)
    {
        if (ownerSP.RootGO?.GetComponentInChildren<BoxCollider>() is not { } box)
        {
            return;
        }

        var (center, size) = (box.Center, box.Size);
        m_bottomPos = center with { Y = center.Y - 1.5f * size.Y };
        m_topPos = center with { Y = center.Y + 0.5f * size.Y };
        (m_boundWidth, m_boundHeight, m_boundLength) = (size.X, size.Y, size.Z);
    }

    /// <summary>Position well below the ship, for indicators on the battlefield.</summary>
    public Vector3 m_bottomPos { get; }

    public Vector3 m_topPos { get; }

    public float m_boundLength { get; }

    public float m_boundHeight { get; }

    public float m_boundWidth { get; }

    public float m_horizontalMin => MathF.Min(m_boundWidth, m_boundLength);

    public float m_horizontalMax => MathF.Max(m_boundWidth, m_boundLength);

    public float m_sizeMaxValue => MathF.Max(m_horizontalMax, m_boundHeight);
}
