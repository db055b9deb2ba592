namespace FleetClient;

// Distance that the ship keeps from its target.
public sealed partial class Spaceship
{
    private const float RangeTolerance = 0.001f;

    private float actualMoveAroundRadius = -1;

    public float ActualMoveAroundRadius => GetActualMoveAroundRadius();

    /// <summary>Preferred distance of the ship class, adjusted to the range of the ship's weapons.</summary>
    public float GetNormalMoveAroundRadius()
    {
        if (IsDestroy)
        {
            return 0;
        }

        var (radius, minDistance, maxDistance) =
            (SpaceshipRData.m_moveAroundRadius, GetMinNDLowerLimitShootRange(), GetMaxNDUpperLimitShootRange());
        if (minDistance < RangeTolerance && maxDistance < RangeTolerance)
        {
            return radius;
        }

        var sizeClass = (int)EntityType;
        return MathF.Min(
            MathF.Max(radius, minDistance * MathF.Min(0.1f * sizeClass + 0.8f, 1.4f)),
            maxDistance * MathF.Min(0.12f * sizeClass + 0.23f, 0.95f));
    }

    /// <summary>
    /// Distance that <see cref="AssignOrbitComp"/> has assigned to this ship among all attackers of its target, or the
    /// preferred distance if it has assigned none.
    /// </summary>
    public float GetActualMoveAroundRadius() => IsDestroy ? 0
        : actualMoveAroundRadius < 1 ? actualMoveAroundRadius = GetNormalMoveAroundRadius() : actualMoveAroundRadius;

    public void SetActualMoveAroundRadius(float value) => actualMoveAroundRadius = value;
}
