using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Positions for the labels of an element. They lie in front of and behind it as seen from the camera, so that the labels
/// appear below and above it at any camera angle.
/// </summary>
internal readonly struct ElementLabelAnchor(BaseDEntity entity)
{
    /// <summary>Distance from the element's edge in world units.</summary>
    private const float Margin = 50f;

    private readonly float radius = entity.LocalScale.X * 0.5f + Margin;

    public Vector3 Place { get; } = entity.Position;

    /// <summary>Area that the element covers on the screen, in HUD units.</summary>
    public Rect Area
    {
        get
        {
            var centre = DMathfUtil.WorldToScreenPointOffset(Place);
            var edge = DMathfUtil.WorldToScreenPointOffset(Place + new Vector3(radius - Margin, 0f, 0f));
            var halfSize = new Vector2(edge.X - centre.X);
            return new Rect(centre - halfSize, halfSize * 2f);
        }
    }

    public Vector3 GetPositionBelow() => IMapCamera.Current.Position.Z > Place.Z ? Place : Place - GetOffset();

    public Vector3 GetPositionAbove() => Place + GetOffset();

    /// <summary>Distance from the element's centre to a label position. Zero if the camera is inside the radius.</summary>
    private Vector3 GetOffset()
    {
        var toCamera = IMapCamera.Current.Position - Place;
        var distanceSquared = toCamera.LengthSquared();
        if (distanceSquared <= radius * radius)
        {
            return default;
        }

        var angle =
            MathF.PI - MathF.Acos(radius * radius / distanceSquared) - MathF.Acos(toCamera.Y * toCamera.Y / distanceSquared);
        return new Vector3(0f, MathF.Cos(angle), MathF.Sin(angle)) * radius;
    }
}
