using System.Numerics;

namespace Orv.EventType;

/// <summary>Published when a unit has moved. Uses the shared <see cref="Instance"/>, which is cleared afterwards.</summary>
public sealed class ChangePosition : DisposeObject
{
    public static readonly ChangePosition Instance = new();

    public Unit? Unit;
    public Vector3 OldPos;

    public override void Dispose() => Unit = null;
}

/// <summary>
/// Published when a unit has rotated. Uses the shared <see cref="Instance"/>, which is cleared afterwards.
/// </summary>
public sealed class ChangeRotation : DisposeObject
{
    public static readonly ChangeRotation Instance = new();

    public Unit? Unit;

    public override void Dispose() => Unit = null;
}

/// <summary>Published when an attribute of a unit has changed. Handlers must not store the object.</summary>
public sealed class NumbericChange : DisposeObject
{
    public static readonly NumbericChange Instance = new();

    public Entity? Parent;
    public int NumericType;
    public long Old;
    public long New;

    private bool isPublished;

    /// <summary>
    /// Publishes a change. If a handler causes another change, that one gets a new object, as the shared one is still in
    /// use.
    /// </summary>
    public static void Publish(Entity? unit, int numericType, long oldValue, long newValue)
    {
        var change = Instance.isPublished ? new NumbericChange() : Instance;
        (change.Parent, change.NumericType, change.Old, change.New) = (unit, numericType, oldValue, newValue);
        change.isPublished = true;
        Game.EventSystem.PublishClass(change);
        change.Dispose();
    }

    public override void Dispose() => (Parent, isPublished) = (null, false);
}
