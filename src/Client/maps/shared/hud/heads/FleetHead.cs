using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What stands over one fleet and goes with it. In a crowd it moves until it can be read.</summary>
public abstract class FleetHead : UIFollow3DItemBase
{
    /// <summary>Units of the HUD above the fleet.</summary>
    private const float Height = 100f;

    /// <summary>Units of the HUD from a ship's middle to where heads may begin, at the first zoom.</summary>
    private const float HalfShip = 44f;

    /// <summary>How soon it is at its new place; half of the way takes a ninth of a second.</summary>
    private const float Haste = 6f;

    protected FleetHead(SceneObject rootGO, DFleet ownerDF)
        : base(rootGO)
    {
        (m_ownerDF, OwnerEI) = (ownerDF, ownerDF.m_entityId);
        SetOffset(new Vector2(0f, Height));
    }

    protected DFleet m_ownerDF { get; }

    /// <summary>Also after the fleet has ended.</summary>
    protected int OwnerEI { get; }

    /// <summary>Where it would stand alone.</summary>
    internal Rect WantedArea => new(Area.Min - Moved, Area.Size);

    /// <summary>Where its ship is seen, whichever way that one turns.</summary>
    internal Rect ShipArea
    {
        get
        {
            var half = new Vector2(HalfShip * m_ownerDF.Scale * DMathfUtil.GetCameraZoomRate());
            return new Rect(m_position - m_offset - half, half * 2f);
        }
    }

    /// <summary>How far from there it stands.</summary>
    internal Vector2 Moved { get; private set; }

    /// <summary>How far from there it is to stand.</summary>
    internal Vector2 Way { get; set; }

    public int GetEntityId() => OwnerEI;

    public override Vector3 GetTargetVector3() => m_ownerDF.Position;

    /// <summary>Goes on to where it is to stand.</summary>
    internal void GoToPlace()
    {
        Moved += (Way - Moved) * (1f - MathF.Exp(-Haste * Clock.UnscaledDelta));
        SetOffset(Moved with { Y = Height + Moved.Y });
    }
}
