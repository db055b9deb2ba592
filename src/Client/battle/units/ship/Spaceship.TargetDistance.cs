namespace FleetClient;

// Distance that the ship keeps from its target.
public sealed partial class Spaceship
{
    private const float NoRange = 0.001f;

    private float actualMoveAroundRadius = -1;

    public float ActualMoveAroundRadius => GetActualMoveAroundRadius();

    /// <summary>Preferred distance of the ship class, adjusted to the range of the ship's weapons.</summary>
    public float GetNormalMoveAroundRadius()
    {
        if (IsDestroy)
        {
            return 0;
        }

        var (radius, nearest, farthest) =
            (SpaceshipRData.m_moveAroundRadius, GetMinNDLowerLimitShootRange(), GetMaxNDUpperLimitShootRange());
        if (nearest < NoRange && farthest < NoRange)
        {
            return radius;
        }

        var size = (int)EntityType;
        return MathF.Min(
            MathF.Max(radius, nearest * MathF.Min(0.1f * size + 0.8f, 1.4f)),
            farthest * MathF.Min(0.12f * size + 0.23f, 0.95f));
    }

    /// <summary>
    /// Distance that <see cref="AssignOrbitComp"/> has assigned to this ship among all attackers of its target, or the
    /// preferred distance if it has assigned none.
    /// </summary>
    public float GetActualMoveAroundRadius() => IsDestroy ? 0
        : actualMoveAroundRadius < 1 ? actualMoveAroundRadius = GetNormalMoveAroundRadius() : actualMoveAroundRadius;

    public void SetActualMoveAroundRadius(float value) => actualMoveAroundRadius = value;
}
