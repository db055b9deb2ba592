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

/// <summary>One of a unit's numbers has changed. Whoever hears of it must not keep the object.</summary>
public sealed class NumbericChange : DisposeObject
{
    public static readonly NumbericChange Instance = new();

    public Entity? Parent;
    public int NumericType;
    public long Old;
    public long New;

    private bool isTold;

    /// <summary>
    /// Tells of a change. A handler may cause the next one, which must leave the object alone that others still read.
    /// </summary>
    public static void Publish(Entity? unit, int numericType, long old, long now)
    {
        var change = Instance.isTold ? new NumbericChange() : Instance;
        (change.Parent, change.NumericType, change.Old, change.New) = (unit, numericType, old, now);
        change.isTold = true;
        Game.EventSystem.PublishClass(change);
        change.Dispose();
    }

    public override void Dispose() => (Parent, isTold) = (null, false);
}
