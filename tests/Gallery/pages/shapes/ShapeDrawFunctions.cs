/*
 * Holds a table of names and draw functions, so that a caller can loop over the shapes without
 * knowing their parameters. Each function takes the same position, rotation and depth flag and
 * adds size and color from the constants here. Shapes without a size parameter, such as lines and
 * rays, get their extent from GetSideOffset and Up, which turn the rotation into offsets. The
 * functions keep no state and draw only when called.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Gallery.Pages;

/// <summary>One draw function for each kind of debug shape.</summary>
internal static class ShapeDrawFunctions
{
    /// <summary>
    /// Half the extent of the shapes. Size and both offset helpers derive from it, so changing it
    /// scales the whole set together.
    /// </summary>
    private const float Radius = 3f;

    /// <summary>
    /// Full edge length, 6 on each axis, so that a cube and a sphere of radius 3 take up the same
    /// room.
    /// </summary>
    private static readonly Vector3 size = new(Radius * 2f);
    /// <summary>
    /// Partly transparent, so that what lies behind a filled shape stays visible; wire shapes use
    /// the opaque line color.
    /// </summary>
    private static readonly Color solidColor = UiTheme.Accent with { A = 0.6f };
    private static readonly Color lineColor = UiTheme.Warning;

    /// <summary>
    /// isHidden goes to ShapeDrawer as depthTest: true lets nearer objects cover the shape, false
    /// draws it over them. The rotation should be a unit quaternion, or the offsets change their
    /// length.
    /// </summary>
    public delegate void DrawShape(Vector3 position, Quaternion rotation, bool isHidden);

    /// <summary>
    /// Two entries need care. Matrix multiplies scale, rotation and translation in this order
    /// because System.Numerics applies the left factor first; otherwise the position would be
    /// scaled too. Plane uses the rotated z axis as normal n and -n·position as distance, which
    /// puts the position on the plane: without rotation, (0, 0, 5) gives normal (0, 0, 1) and
    /// distance -5.
    /// </summary>
    public static (string Name, DrawShape Draw)[] All { get; } =
    [
        ("Line", static (position, rotation, hidden) =>
            ShapeDrawer.Line(
                position - GetSideOffset(rotation), position + GetSideOffset(rotation), lineColor, depthTest: hidden)),
        ("PolyLine", static (position, rotation, hidden) => ShapeDrawer.PolyLine(
            [position - GetSideOffset(rotation), position + Up(rotation), position - Up(rotation),
                position + GetSideOffset(rotation)], lineColor,
            depthTest: hidden)),
        ("Ray", static (position, rotation, hidden) => ShapeDrawer.Ray(position, Up(rotation), lineColor, depthTest: hidden)),
        ("Matrix", static (position, rotation, hidden) => ShapeDrawer.Matrix(Matrix4x4.CreateScale(Radius)
            * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position), depthTest: hidden)),
        ("Arc", static (position, rotation, hidden) =>
            ShapeDrawer.Arc(position, rotation, Vector3.UnitZ, 20, 250, 1.2f, Radius, solidColor, depthTest: hidden)),
        ("WireArc", static (position, rotation, hidden) =>
            ShapeDrawer.WireArc(position, rotation, Vector3.UnitZ, 250, Radius, lineColor, depthTest: hidden)),
        ("Quad", static (position, rotation, hidden) => ShapeDrawer.Quad(
            position, rotation, size, solidColor, depthTest: hidden)),
        ("WireQuad", static (position, rotation, hidden) => ShapeDrawer.WireQuad(
            position, rotation, size, lineColor, depthTest: hidden)),
        ("WireArrow", static (position, rotation, hidden) => ShapeDrawer.WireArrow(
            position, rotation, size, lineColor, depthTest: hidden)),
        ("Cube", static (position, rotation, hidden) => ShapeDrawer.Cube(
            position, rotation, size, solidColor, depthTest: hidden)),
        ("WireCube", static (position, rotation, hidden) => ShapeDrawer.WireCube(
            position, rotation, size, lineColor, depthTest: hidden)),
        ("Pyramid", static (position, rotation, hidden) => ShapeDrawer.Pyramid(
            position, rotation, size, solidColor, depthTest: hidden)),
        ("WirePyramid", static (position, rotation, hidden) =>
            ShapeDrawer.WirePyramid(position, rotation, size, lineColor, depthTest: hidden)),
        ("Sphere", static (position, rotation, hidden) => ShapeDrawer.Sphere(
            position, rotation, size, solidColor, depthTest: hidden)),
        ("WireSphere", static (position, rotation, hidden) =>
            ShapeDrawer.WireSphere(position, rotation, size, lineColor, depthTest: hidden)),
        ("WireHemisphere", static (position, rotation, hidden) =>
            ShapeDrawer.WireHemisphere(position, rotation, size, lineColor, depthTest: hidden)),
        ("Tube", static (position, rotation, hidden) => ShapeDrawer.Tube(
            position, rotation, size, solidColor, depthTest: hidden)),
        ("WireTube", static (position, rotation, hidden) => ShapeDrawer.WireTube(
            position, rotation, size, lineColor, depthTest: hidden)),
        ("WireCapsule", static (position, rotation, hidden) =>
            ShapeDrawer.WireCapsule(position, rotation, Radius / 2f, Radius * 2f, lineColor, depthTest: hidden)),
        ("Disc", static (position, rotation, hidden) => ShapeDrawer.Disc(
            position, rotation, Radius, solidColor, depthTest: hidden)),
        ("WireDisc", static (position, rotation, hidden) => ShapeDrawer.WireDisc(
            position, rotation, Radius, lineColor, depthTest: hidden)),
        ("Plane", static (position, rotation, hidden) => ShapeDrawer.Plane(
            new Plane(
                Vector3.Transform(Vector3.UnitZ, rotation), -Vector3.Dot(Vector3.Transform(Vector3.UnitZ, rotation), position)),
            position, size, solidColor, depthTest: hidden)),
    ];

    /// <summary>
    /// Offset from the center to the right end. Without rotation it is (3, 0, 0), so Line runs from
    /// x - 3 to x + 3 and is 6 long.
    /// </summary>
    private static Vector3 GetSideOffset(Quaternion rotation) => Vector3.Transform(Vector3.UnitX, rotation) * Radius;

    /// <summary>
    /// Offset along the turned y axis, (0, 3, 0) without rotation. PolyLine uses it with the side
    /// offset for a zigzag: left, top, bottom, right.
    /// </summary>
    private static Vector3 Up(Quaternion rotation) => Vector3.Transform(Vector3.UnitY, rotation) * Radius;
}
