using System.Numerics;

namespace FleetClient;

/// <summary>
/// The points in front of and behind an element, as the camera sees it, that its labels follow: what they say stands
/// below and above it, however steeply the player looks down.
/// </summary>
internal readonly struct ElementAnchor(BaseDEntity entity)
{
    /// <summary>World units beyond the element's rim.</summary>
    private const float Margin = 50f;

    private readonly float radius = entity.LocalScale.X * 0.5f + Margin;

    public Vector3 Place { get; } = entity.Position;

    public Vector3 Below() => IMapCamera.Current.Position.Z > Place.Z ? Place : Place - Offset();

    public Vector3 Above() => Place + Offset();

    /// <summary>None for a camera within the element's reach.</summary>
    private Vector3 Offset()
    {
        var toCamera = IMapCamera.Current.Position - Place;
        var distance = toCamera.LengthSquared();
        if (distance <= radius * radius)
        {
            return default;
        }

        var angle = MathF.PI - MathF.Acos(radius * radius / distance) - MathF.Acos(toCamera.Y * toCamera.Y / distance);
        return new Vector3(0f, MathF.Cos(angle), MathF.Sin(angle)) * radius;
    }
}
