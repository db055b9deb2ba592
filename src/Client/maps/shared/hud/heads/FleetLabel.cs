using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Label above a fleet. Moves aside where labels would overlap.</summary>
public abstract class FleetLabel : UIFollow3DItemBase
{
    /// <summary>Distance above the fleet in HUD units.</summary>
    private const float Height = 100f;

    /// <summary>Distance from a ship's centre that should stay free of labels, in HUD units at the initial zoom.</summary>
    private const float ShipRadius = 44f;

    /// <summary>Speed of the movement to a new place: half of the distance takes 1/9 second.</summary>
    private const float MoveSpeed = 6f;

    protected FleetLabel(SceneObject rootGO, DFleet ownerFleet)
        : base(rootGO)
    {
        (m_ownerDF, OwnerEI) = (ownerFleet, ownerFleet.m_entityId);
        SetOffset(new Vector2(0f, Height));
    }

    protected DFleet m_ownerDF { get; }

    /// <summary>Entity id of the fleet. Stays valid after the fleet was destroyed.</summary>
    protected int OwnerEI { get; }

    /// <summary>Area of the label without any shift.</summary>
    internal Rect UnshiftedArea => new(Area.Min - CurrentShift, Area.Size);

    /// <summary>Area covered by the ship, whatever its rotation.</summary>
    internal Rect ShipArea
    {
        get
        {
            var halfSize = new Vector2(ShipRadius * m_ownerDF.Scale * DMathfUtil.GetCameraZoomRate());
            return new Rect(m_position - m_offset - halfSize, halfSize * 2f);
        }
    }

    /// <summary>Current shift from the default position.</summary>
    internal Vector2 CurrentShift { get; private set; }

    /// <summary>Shift that the label moves towards.</summary>
    internal Vector2 Way { get; set; }

    public int GetEntityId() => OwnerEI;

    public override Vector3 GetTargetVector3() => m_ownerDF.Position;

    /// <summary>Moves the label closer to its target shift.</summary>
    internal void MoveTowardsTarget()
    {
        CurrentShift += (Way - CurrentShift) * (1f - MathF.Exp(-MoveSpeed * Clock.UnscaledDelta));
        SetOffset(CurrentShift with { Y = Height + CurrentShift.Y });
    }
}
