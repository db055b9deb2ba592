using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Label above a fleet. Moves aside where labels would overlap.</summary>
public abstract class FleetHead : UIFollow3DItemBase
{
    /// <summary>Distance above the fleet in HUD units.</summary>
    private const float Height = 100f;

    /// <summary>Distance from a ship's centre that should stay free of labels, in HUD units at the initial zoom.</summary>
    private const float HalfShip = 44f;

    /// <summary>Speed of the movement to a new place: half of the distance takes 1/9 second.</summary>
    private const float Haste = 6f;

    protected FleetHead(SceneObject rootGO, DFleet ownerDF)
        : base(rootGO)
    {
        (m_ownerDF, OwnerEI) = (ownerDF, ownerDF.m_entityId);
        SetOffset(new Vector2(0f, Height));
    }

    protected DFleet m_ownerDF { get; }

    /// <summary>Entity id of the fleet. Stays valid after the fleet was destroyed.</summary>
    protected int OwnerEI { get; }

    /// <summary>Area of the label without any shift.</summary>
    internal Rect WantedArea => new(Area.Min - Moved, Area.Size);

    /// <summary>Area covered by the ship, whatever its rotation.</summary>
    internal Rect ShipArea
    {
        get
        {
            var half = new Vector2(HalfShip * m_ownerDF.Scale * DMathfUtil.GetCameraZoomRate());
            return new Rect(m_position - m_offset - half, half * 2f);
        }
    }

    /// <summary>Current shift from the default position.</summary>
    internal Vector2 Moved { get; private set; }

    /// <summary>Shift that the label moves towards.</summary>
    internal Vector2 Way { get; set; }

    public int GetEntityId() => OwnerEI;

    public override Vector3 GetTargetVector3() => m_ownerDF.Position;

    /// <summary>Moves the label closer to its target shift.</summary>
    internal void GoToPlace()
    {
        Moved += (Way - Moved) * (1f - MathF.Exp(-Haste * Clock.UnscaledDelta));
        SetOffset(Moved with { Y = Height + Moved.Y });
    }
}
