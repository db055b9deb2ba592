using System.Numerics;

namespace Orv.EventType;

/// <summary>A unit has moved. Published through <see cref="Instance"/>, which lets go of the unit afterwards.</summary>
public sealed class ChangePosition : DisposeObject
{
    public static readonly ChangePosition Instance = new();

    public Unit? Unit;
    public Vector3 OldPos;

    public override void Dispose() => Unit = null;
}

/// <summary>
/// A unit has turned. Published through <see cref="Instance"/>, which lets go of the unit afterwards.
/// </summary>
public sealed class ChangeRotation : DisposeObject
{
    public static readonly ChangeRotation Instance = new();

    public Unit? Unit;

    public override void Dispose() => Unit = null;
}

/// <summary>One of a unit's numbers has changed.</summary>
public sealed class NumbericChange : DisposeObject
{
    public static readonly NumbericChange Instance = new();

    public Entity? Parent;
    public int NumericType;
    public long Old;
    public long New;
}
