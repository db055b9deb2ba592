namespace FleetClient;

// How far from its target it fights.
public sealed partial class Spaceship
{
    private const float NoRange = 0.001f;

    private float actualMoveAroundRadius = -1;

    public float ActualMoveAroundRadius => GetActualMoveAroundRadius();

    /// <summary>What its class prefers, as far as all its guns reach from there.</summary>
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

    /// <summary>What it was given among all who attack its target.</summary>
    public float GetActualMoveAroundRadius() => IsDestroy ? 0
        : actualMoveAroundRadius < 1 ? actualMoveAroundRadius = GetNormalMoveAroundRadius() : actualMoveAroundRadius;

    public void SetActualMoveAroundRadius(float value) => actualMoveAroundRadius = value;
}
