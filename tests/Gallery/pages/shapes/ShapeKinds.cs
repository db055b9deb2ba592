/*
 * Pairs the name of each debug shape with a function that draws it, behind one common signature. A
 * caller picks an entry from All and passes place, turn and depth flag; the entry fills in size
 * and color and calls ShapeDrawer. Side and Up supply the end points for shapes that are given as
 * points or directions. Nothing is stored between calls, so a shape that should stay visible has
 * to be drawn again as ShapeDrawer requires.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Gallery.Pages;

/// <summary>One draw function for each kind of debug shape.</summary>
internal static class ShapeKinds
{
    /// <summary>
    /// Shared by all shapes, directly or through size, Side and Up, so that they come out at a
    /// similar scale. WireCapsule derives 1.5 and 6 from it.
    /// </summary>
    private const float Radius = 3f;

    /// <summary>
    /// Twice the radius on each axis, because the shapes that take a size expect the full extent
    /// and not the half.
    /// </summary>
    private static readonly Vector3 size = new(Radius * 2f);
    /// <summary>
    /// Used for filled shapes, with some transparency; outlines and lines take the other color.
    /// </summary>
    private static readonly Color solid = UiTheme.Accent with { A = 0.6f };
    private static readonly Color line = UiTheme.Warning;

    /// <summary>
    /// isHidden says whether other objects may hide the shape, and is passed on as depthTest. Turn
    /// should have unit length, since Side and Up would otherwise not be exactly Radius long.
    /// </summary>
    public delegate void Painter(Vector3 place, Quaternion turn, bool isHidden);

    /// <summary>
    /// The lambdas are static and read the fields above only when they run. In Matrix the factors
    /// apply from left to right: scale, turn, then move. In Plane the second value is the negative
    /// dot product of normal and place, so that the plane passes through place: for place (0, 2, 0)
    /// and a normal along y it would be -2.
    /// </summary>
    public static (string Name, Painter Draw)[] All { get; } =
    [
        ("Line", static (place, turn, hidden) =>
            ShapeDrawer.Line(place - Side(turn), place + Side(turn), line, depthTest: hidden)),
        ("PolyLine", static (place, turn, hidden) => ShapeDrawer.PolyLine(
            [place - Side(turn), place + Up(turn), place - Up(turn), place + Side(turn)], line, depthTest: hidden)),
        ("Ray", static (place, turn, hidden) => ShapeDrawer.Ray(place, Up(turn), line, depthTest: hidden)),
        ("Matrix", static (place, turn, hidden) => ShapeDrawer.Matrix(Matrix4x4.CreateScale(Radius)
            * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place), depthTest: hidden)),
        ("Arc", static (place, turn, hidden) =>
            ShapeDrawer.Arc(place, turn, Vector3.UnitZ, 20, 250, 1.2f, Radius, solid, depthTest: hidden)),
        ("WireArc", static (place, turn, hidden) =>
            ShapeDrawer.WireArc(place, turn, Vector3.UnitZ, 250, Radius, line, depthTest: hidden)),
        ("Quad", static (place, turn, hidden) => ShapeDrawer.Quad(place, turn, size, solid, depthTest: hidden)),
        ("WireQuad", static (place, turn, hidden) => ShapeDrawer.WireQuad(place, turn, size, line, depthTest: hidden)),
        ("WireArrow", static (place, turn, hidden) => ShapeDrawer.WireArrow(place, turn, size, line, depthTest: hidden)),
        ("Cube", static (place, turn, hidden) => ShapeDrawer.Cube(place, turn, size, solid, depthTest: hidden)),
        ("WireCube", static (place, turn, hidden) => ShapeDrawer.WireCube(place, turn, size, line, depthTest: hidden)),
        ("Pyramid", static (place, turn, hidden) => ShapeDrawer.Pyramid(place, turn, size, solid, depthTest: hidden)),
        ("WirePyramid", static (place, turn, hidden) =>
            ShapeDrawer.WirePyramid(place, turn, size, line, depthTest: hidden)),
        ("Sphere", static (place, turn, hidden) => ShapeDrawer.Sphere(place, turn, size, solid, depthTest: hidden)),
        ("WireSphere", static (place, turn, hidden) =>
            ShapeDrawer.WireSphere(place, turn, size, line, depthTest: hidden)),
        ("WireHemisphere", static (place, turn, hidden) =>
            ShapeDrawer.WireHemisphere(place, turn, size, line, depthTest: hidden)),
        ("Tube", static (place, turn, hidden) => ShapeDrawer.Tube(place, turn, size, solid, depthTest: hidden)),
        ("WireTube", static (place, turn, hidden) => ShapeDrawer.WireTube(place, turn, size, line, depthTest: hidden)),
        ("WireCapsule", static (place, turn, hidden) =>
            ShapeDrawer.WireCapsule(place, turn, Radius / 2f, Radius * 2f, line, depthTest: hidden)),
        ("Disc", static (place, turn, hidden) => ShapeDrawer.Disc(place, turn, Radius, solid, depthTest: hidden)),
        ("WireDisc", static (place, turn, hidden) => ShapeDrawer.WireDisc(place, turn, Radius, line, depthTest: hidden)),
        ("Plane", static (place, turn, hidden) => ShapeDrawer.Plane(
            new Plane(Vector3.Transform(Vector3.UnitZ, turn), -Vector3.Dot(Vector3.Transform(Vector3.UnitZ, turn), place)),
            place, size, solid, depthTest: hidden)),
    ];

    /// <summary>
    /// The turned x axis at length Radius. A quarter turn about z changes (3, 0, 0) to (0, 3, 0),
    /// so Line then stands upright.
    /// </summary>
    private static Vector3 Side(Quaternion turn) => Vector3.Transform(Vector3.UnitX, turn) * Radius;

    /// <summary>
    /// The turned y axis at length Radius. Ray uses it as its direction, so the ray starts at place
    /// and is not centered on it as Line is.
    /// </summary>
    private static Vector3 Up(Quaternion turn) => Vector3.Transform(Vector3.UnitY, turn) * Radius;
}
