/*
 * Assembles a ship from lofts and boxes, sized mostly as fractions of the hull's length, width and
 * height. BuildMesh passes one MeshBuilder through the steps from body to engines, then to the
 * extra parts. The steps share the builder's state: each sets the paint it needs, and switches off
 * any mirroring, glow or team colour it used. Nozzles gives the same engine positions to the mesh
 * and to callers.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Parameters of a spaceship hull. The hull is centred at the origin, with the bow along z and the keel down. The same
/// parameters always create the same mesh.
/// </summary>
public sealed record HullRecipe
{
    private static readonly Color window = Color.Hex("#FFE2A8");

    public float Length { get; init; } = 60f;

    public float Width { get; init; } = 14f;

    public float Height { get; init; } = 8f;

    /// <summary>Position of the widest section, from 0 (stern) to 1 (bow).</summary>
    public float Shoulder { get; init; } = 0.35f;

    /// <summary>Width of the bow as a fraction of the hull's width.</summary>
    public float Bow { get; init; } = 0.25f;

    /// <summary>Length of each wing outside the hull. 0 for no wings.</summary>
    public float Wings { get; init; } = 10f;

    /// <summary>How far the wing tips are behind the wing roots.</summary>
    public float Sweep { get; init; } = 14f;

    /// <summary>How far the wing tips are above the wing roots.</summary>
    public float Lift { get; init; } = -1.5f;

    /// <summary>Number of storeys of the bridge.</summary>
    public int Decks { get; init; } = 2;

    public int Engines { get; init; } = 2;

    /// <summary>
    /// Number of turrets on one side. Each is mirrored to the other side, so 2 gives four.
    /// </summary>
    public int Turrets { get; init; } = 2;

    /// <summary>True for two bows with a gap between them, for carriers and ships with heavy guns.</summary>
    public bool IsForked { get; init; }

    /// <summary>Parts that show what the ship does, such as antennas or containers.</summary>
    public IReadOnlyList<MeshPart> Parts { get; init; } = [];

    public Color Paint { get; init; } = Color.Hex("#8A94A6");

    public Color DarkPaint { get; init; } = Color.Hex("#333C4E");

    public Color EngineGlow { get; init; } = Color.Hex("#9BE8FF");

    /// <summary>Positions and radii of the engine nozzles, for placing engine effects.</summary>
    public IEnumerable<(Vector3 Place, float Radius)> Nozzles
    {
        get
        {
            // Height limits the radius for few engines, width for many: by default two engines get
            // min(2.72, 2.94) = 2.72, but three get 1.96. Max keeps the division finite without
            // engines.
            var radius = MathF.Min(Height * 0.34f, Width * 0.42f / Math.Max(1, Engines));
            for (var i = 0; i < Engines; i++)
            {
                var x = (i - (Engines - 1) / 2f) * radius * 2.5f;
                yield return (new Vector3(x, 0, -Length / 2 - radius * 0.9f), radius);
            }
        }
    }

    public Mesh BuildMesh(string name) => BuildMesh(name, new MeshBuilder());

    /// <summary>
    /// Lets the caller prepare the builder. FragmentRecipe passes one with cut planes and an
    /// offset, to get one piece of the same hull.
    /// </summary>
    internal Mesh BuildMesh(string name, MeshBuilder builder)
    {
        BuildBody(builder);
        BuildArmour(builder);
        BuildBridge(builder);
        BuildWings(builder);
        BuildTurrets(builder);
        BuildEngines(builder);
        foreach (var part in Parts)
        {
            part.AddTo(builder);
        }

        return builder.BuildMesh(name);
    }

    private void BuildBody(MeshBuilder builder)
    {
        float w = Width / 2, h = Height / 2;
        // Turns the fraction into z: 0.35 of a length of 60 gives -9. The sections below run in
        // order from stern to bow while Shoulder is between 0.12 and 0.7.
        var shoulderZ = Length * (Shoulder - 0.5f);
        builder.Paint = Paint;
        builder.AddLoft(
            CreateSection(0, w * 0.72f, h * 0.7f, h * 0.6f, -Length / 2),
            CreateSection(0, w * 0.95f, h, h * 0.8f, -Length * 0.38f),
            CreateSection(0, w, h, h, shoulderZ),
            CreateSection(0, w * 0.8f, h * 0.78f, h * 0.8f, Length * 0.2f));
        if (IsForked)
        {
            builder.IsMirrored = true;
            // Each bow starts slightly behind the body's front end, so that they overlap. Its
            // inner side is 0.18 w from the middle there, which leaves a gap of 0.36 w.
            builder.AddLoft(
                CreateSection(w * 0.5f, w * 0.32f, h * 0.74f, h * 0.7f, Length * 0.18f),
                CreateSection(w * 0.54f, w * 0.26f, h * 0.6f, h * 0.55f, Length * 0.38f),
                CreateSection(w * 0.58f, w * Bow * 0.4f, h * 0.25f, h * 0.2f, Length / 2));
            builder.IsMirrored = false;
        }
        else
        {
            // Repeats the body's last section exactly, so that the bow continues without a step.
            builder.AddLoft(
                CreateSection(0, w * 0.8f, h * 0.78f, h * 0.8f, Length * 0.2f),
                CreateSection(0, w * (Bow + 0.8f) / 2, h * 0.6f, h * 0.55f, Length * 0.38f),
                CreateSection(0, w * Bow, h * 0.22f, h * 0.2f, Length / 2));
        }
    }

    /// <summary>Adds plates in the team's colour to the sides, and a dark keel.</summary>
    private void BuildArmour(MeshBuilder builder)
    {
        float w = Width / 2, h = Height / 2;
        builder.IsMirrored = true;
        (builder.Paint, builder.TeamColorStrength) = (Paint, 1f);
        // The plates straddle the hull's side: at the shoulder they reach from 0.86 w to 1.1 w,
        // while the hull ends at w.
        builder.AddLoft(
            CreateSection(w * 0.86f, w * 0.16f, h * 0.62f, h * 0.3f, -Length * 0.3f),
            CreateSection(w * 0.98f, w * 0.12f, h * 0.55f, h * 0.3f, Length * (Shoulder - 0.5f)),
            CreateSection(w * 0.82f, w * 0.08f, h * 0.4f, h * 0.2f, Length * 0.16f));
        builder.TeamColorStrength = 0f;
        builder.IsMirrored = false;

        builder.Paint = DarkPaint;
        // A negative height above the centre line puts the whole section below it: the first one
        // spans -0.5 h to -1.15 h.
        builder.AddLoft(
            CreateSection(0, w * 0.5f, -h * 0.5f, h * 1.15f, -Length * 0.42f),
            CreateSection(0, w * 0.46f, -h * 0.6f, h * 1.4f, -Length * 0.1f),
            CreateSection(0, w * 0.2f, -h * 0.5f, h * 0.95f, Length * 0.3f));
    }

    private void BuildBridge(MeshBuilder builder)
    {
        var size = new Vector3(Width * 0.36f, Height * 0.26f, Length * 0.2f);
        var position = new Vector3(0, Height / 2, -Length * 0.2f);
        for (var deck = 0; deck < Decks; deck++)
        {
            builder.Paint = deck % 2 == 0 ? DarkPaint : Paint;
            builder.AddBox(position + new Vector3(0, size.Y / 2, 0), size, taper: 0.84f);
            (builder.Paint, builder.Glow) = (window, 0.9f);
            builder.AddBox(position + new Vector3(0, size.Y * 0.62f, size.Z * 0.46f), size * new Vector3(0.7f, 0.14f, 0.04f));
            builder.Glow = 0f;
            // Moves up by this storey's height before the size shrinks. In the other order, the
            // next storey would sink into this one.
            position += new Vector3(0, size.Y, -size.Z * 0.08f);
            size *= new Vector3(0.7f, 0.85f, 0.62f);
        }
    }

    private void BuildWings(MeshBuilder builder)
    {
        if (Wings <= 0f)
        {
            return;
        }

        // The root is at 0.4 of the width, inside the hull's side at 0.5, so the wing starts
        // within the body.
        float root = Width * 0.4f, tip = Width / 2 + Wings, thickness = Height * 0.09f;
        float front = Length * 0.06f, back = -Length * 0.3f, depth = (front - back) * 0.36f;
        builder.IsMirrored = true;
        builder.Paint = Paint;
        // Only 0.6 of Sweep moves the tip's rear edge: by default it goes from -18 at the root to
        // -26.4, and the front edge from 3.6 to about -18.6.
        builder.AddLoft(
            CreateWingSection(root, 0, thickness * 1.8f, back, front),
            CreateWingSection(tip, Lift, thickness, back - Sweep * 0.6f, back - Sweep * 0.6f + depth));
        builder.TeamColorStrength = 1f;
        // The coloured cap is thicker than the tip and extends past it in front and behind, so it
        // encloses the tip instead of sharing its surfaces.
        builder.AddLoft(
            CreateWingSection(
                tip, Lift, thickness * 1.5f, back - Sweep * 0.6f - depth * 0.1f, back - Sweep * 0.6f + depth * 1.3f),
            CreateWingSection(
                tip + Wings * 0.08f, Lift, thickness * 1.2f, back - Sweep * 0.6f, back - Sweep * 0.6f + depth * 1.2f));
        builder.TeamColorStrength = 0f;
        builder.IsMirrored = false;

        // Diamond profile, thickest at 35% of the depth from the back. The thickness counts from
        // the middle to each side.
        static Vector3[] CreateWingSection(float x, float y, float thickness, float back, float front) =>
        [
            new(x, y + thickness, back + (front - back) * 0.35f), new(x, y, front),
            new(x, y - thickness, back + (front - back) * 0.35f), new(x, y, back),
        ];
    }

    private void BuildTurrets(MeshBuilder builder)
    {
        var size = Height * 0.2f;
        builder.IsMirrored = true;
        builder.Paint = DarkPaint;
        for (var i = 0; i < Turrets; i++)
        {
            var position = new Vector3(Width * 0.22f, Height * 0.46f, Length * (0.14f - i * 0.17f));
            builder.AddBox(position, new Vector3(size * 1.5f, size, size * 1.8f), taper: 0.6f);
            builder.AddBox(position + new Vector3(0, 0.15f, 1.7f) * size, new Vector3(0.3f, 0.3f, 2.2f) * size);
        }

        builder.IsMirrored = false;
    }

    private void BuildEngines(MeshBuilder builder)
    {
        foreach (var (position, radius) in Nozzles)
        {
            (builder.Paint, builder.Glow) = (DarkPaint, 0f);
            // The nozzle's position is 0.9 radii behind the stern and the loft starts 2.4 radii in
            // front of it, so 1.5 radii reach forward past the stern.
            builder.AddLoft(CreateCircle(position, radius, radius * 2.4f), CreateCircle(position, radius * 1.08f, 0));
            (builder.Paint, builder.Glow) = (EngineGlow, 1f);
            // The glowing disc sits 0.04 radii behind the rear rim, so the two don't lie in one
            // plane.
            builder.AddCap(CreateCircle(position, radius * 0.8f, -radius * 0.04f), position + Vector3.UnitZ);
            builder.Glow = 0f;
        }

        static Vector3[] CreateCircle(Vector3 center, float radius, float z) =>
        [
            .. Enumerable.Range(0, 8).Select(i =>
            {
                var (sin, cos) = PortableMath.SinCos((i + 0.5f) * MathF.PI / 4);
                return center + new Vector3(cos * radius, sin * radius, z);
            }),
        ];
    }

    /// <summary>
    /// Octagonal cross section of the hull: a rectangle with bevelled corners that extends above and below the centre
    /// line.
    /// </summary>
    private static Vector3[] CreateSection(float x, float halfWidth, float above, float below, float z)
    {
        // The bevel is a share of the section's total height, so it stays positive for the keel's
        // negative heights. Half width 7 with 4 above and below gives inner = 4.06, bevel = 1.68,
        // upper = 2.32 and lower = -2.32.
        const float BevelFraction = 0.42f;
        var (inner, bevel) = (halfWidth * (1 - BevelFraction), (above + below) * BevelFraction / 2);
        var (upper, lower) = (above - bevel, bevel - below);
        return
        [
            new(x + halfWidth, upper, z), new(x + inner, above, z),
            new(x - inner, above, z), new(x - halfWidth, upper, z),
            new(x - halfWidth, lower, z), new(x - inner, -below, z),
            new(x + inner, -below, z), new(x + halfWidth, lower, z),
        ];
    }
}
