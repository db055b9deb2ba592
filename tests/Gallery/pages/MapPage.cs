/*
 * Builds one map and shows it through three cameras side by side, each with its own pitch and
 * distance. Open first scatters a position in each cell of a grid; AddGalaxies puts a planet on
 * each, and AddLines joins neighbours by looking up their cell keys. Fog, circles and two fleets
 * are laid over the same ground. One seeded random generator serves the positions and then the
 * lines, so adding or reordering draws changes the rest of the map.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// A map at the game's three zoom levels: fleets in a solar system, galaxies of a legion war, and the layers of the big map
/// with fog.
/// </summary>
internal sealed class MapPage : GalleryPage
{
    /// <summary>
    /// Ten cells of 620 units make the map 6200 units wide, centred on the origin.
    /// </summary>
    private const float CellSize = 620f;
    private const int HalfCellCount = 5;

    private static readonly Color line = Color.Hex("#4FC8FF");
    /// <summary>
    /// Shared by the fog and the circles, which differ in material and scale.
    /// </summary>
    private static readonly Mesh ring = BandRecipe.BuildRing("ring");
    private static readonly Mesh globeMesh = new SphereRecipe(24, 12).BuildMesh("globe");

    public override string Title => "Maps";

    public override int Order => 20;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddSunAndStars(root.Transform);
        AddView(root.Transform, 0f, 36f, 1100f, new Vector3(-60, 0, 60));
        AddView(root.Transform, 1f, 45f, 3600f, Vector3.Zero);
        AddView(root.Transform, 2f, 65f, 10200f, Vector3.Zero);

        var random = new Random(5);
        var positions = new Dictionary<(int Column, int Row), Vector3>();
        for (var column = -HalfCellCount; column < HalfCellCount; column++)
        {
            for (var row = -HalfCellCount; row < HalfCellCount; row++)
            {
                // The random part moves a position by at most 0.3 of a cell, or 186 units, from
                // the cell's middle. Neighbours in a row or column therefore stay at least 0.4 of
                // a cell, or 248 units, apart.
                positions[(column, row)] = new Vector3(
                    (column + 0.5f + (random.NextSingle() - 0.5f) * 0.6f) * CellSize, 0,
                    (row + 0.5f + (random.NextSingle() - 0.5f) * 0.6f) * CellSize);
            }
        }

        AddGalaxies(root.Transform, positions.Values);
        AddLines(root.Transform, positions, random);
        AddFog(root.Transform, 3400f, 0.34f, Color.Hex("#61BDFF"));
        AddFog(root.Transform, 6400f, 0.48f, Color.Hex("#FF524E"));
        foreach (var radius in (ReadOnlySpan<float>)[500f, 900f, 1500f, 3200f])
        {
            AddCircle(root.Transform, radius, radius > 2000f ? 0.9f : 0.25f);
        }

        // Both fleets stand close to the point the first camera looks at, (-60, 0, 60).
        var fleet = new HullRecipe { Length = 110, Width = 26, Height = 14, Wings = 20, Sweep = 26 };
        Ships.Add(root.Transform, fleet, Ships.Own, new Vector3(-150, 20, 10), 50);
        Ships.Add(root.Transform, fleet, Ships.Enemy, new Vector3(40, 20, 190), 215);
    }

    private static void AddView(Transform root, float column, float pitch, float distance, Vector3 focus)
    {
        var camera = SpaceScenery.AddCamera(root);
        // Each view takes a third of the screen's width and its full height.
        camera.Viewport = new Rect(column / 3f, 0, 1 / 3f, 1);
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (40f, 10f, 16000f, column);
        camera.Transform.Euler = new Vector3(pitch, 0, 0);
        // Steps back from the focus along the viewing direction, so the rotation must be set
        // first. With a pitch of 36 and a distance of 1100, the camera ends up about 647 units
        // above the focus and 890 behind it.
        camera.Transform.Position = focus - camera.Transform.Forward * distance;
    }

    private static void AddGalaxies(Transform root, IEnumerable<Vector3> positions)
    {
        var glowMaterial = new Material(Shader.Find("Effect/Glow"));
        // Three surfaces are painted once and shared by all planets. ToArray makes the lazy query
        // run here, a single time, and allows access by index.
        var surfaces = new PlanetTextureRecipe[]
        {
            new() { Seed = 4 },
            new() { Seed = 5, Sea = 0f, Plain = Color.Hex("#8A5A44"), Height = Color.Hex("#C79A6B") },
            new() { Seed = 6, Sea = 0.8f, DeepSea = Color.Hex("#2A2358"), Shore = Color.Hex("#5E63B8") },
        }.Select(static recipe => new Material(Shader.Find("Scene/Planet"))
        {
            MainTexture = new Texture(recipe.PaintSurface(256))
            {
                Wrap = TextureWrap.Repeat, Filter = TextureFilter.Trilinear,
            },
        }).ToArray();
        var index = 0;
        foreach (var position in positions)
        {
            // The product is taken before the remainder, so sizes run from 34 to 73: index 1 gives
            // 41 and index 6 gives 34 + 42 % 40 = 36.
            var size = 34f + index * 7 % 40;
            var planet = SpaceScenery.AddMesh(root, "galaxy", globeMesh, surfaces[index++ % surfaces.Length]).Transform;
            planet.Position = position;
            planet.LocalScale = new Vector3(size);

            var halo = SpaceScenery.AddMesh(root, "glow", SpaceScenery.Square, glowMaterial);
            // Lowered by the planet's size, so that the glow lies behind it for the cameras
            // looking down.
            halo.Transform.Position = position - new Vector3(0, size, 0);
            halo.Transform.LocalScale = new Vector3(size * 3.4f);
            var block = new PropertyBlock();
            // The index has already been raised above, so it counts from 1 here and the 5th, 10th
            // and so on get the orange glow. The colour goes into a property block because the
            // glow material is shared.
            block.SetColor("_TintColor", (index % 5 == 0 ? Color.Hex("#FFB547") : line) with { A = 0.5f });
            halo.SetPropertyBlock(block);
        }
    }

    private static void AddLines(Transform root, Dictionary<(int Column, int Row), Vector3> positions, Random random)
    {
        var material = new Material(Shader.Find("Map/Line")) { Color = line };
        foreach (var ((column, row), position) in positions)
        {
            // Looking only at the next column and the next row considers each pair of neighbours
            // once.
            foreach (var nextCell in (ReadOnlySpan<(int, int)>)[(column + 1, row), (column, row + 1)])
            {
                // About a quarter of the links are left out at random, and cells at the far edges
                // have no neighbour to find. The draw comes first, so one is used for every
                // candidate, whether or not the neighbour exists.
                if (random.Next(4) == 0 || !positions.TryGetValue(nextCell, out var endPosition))
                {
                    continue;
                }

                // From here to the end of the loop body, line is this renderer and hides the
                // colour field of that name.
                var line = new SceneObject("line", root).AddComponent<LineRenderer>();
                line.SharedMaterial = material;
                line.PointCount = 2;
                line.SetPoints([position, endPosition]);
                (line.StartWidth, line.EndWidth, line.WidthMultiplier) = (10f, 10f, 1f);
                var block = new PropertyBlock();
                // Repeats follow the length, one for every 40 units, so the pattern is not
                // stretched on longer lines: 620 units give 15.5.
                block.SetFloat("_TilingX", Vector3.Distance(position, endPosition) * 0.025f);
                // Switched on for lines that start near the middle of the grid: cell (2, -1) gives
                // 3 and gets 1, while (2, 2) gives 4 and gets 0.
                block.SetFloat("_LineGo", Math.Abs(column) + Math.Abs(row) < 4 ? 1f : 0f);
                line.SetPropertyBlock(block);
            }
        }
    }

    private static void AddFog(Transform root, float size, float innerSize, Color color)
    {
        var material = new Material(Shader.Find("Map/Fog")) { MainTexture = SpaceScenery.Clouds };
        material.SetColor("_Color", color with { A = 0.6f });
        material.SetFloat("_InsideSize", innerSize);
        var fog = SpaceScenery.AddMesh(root, "fog", ring, material).Transform;
        // Placed 60 units below the plane of the galaxies and circles, and flattened by the zero
        // in the Y scale.
        fog.Position = new Vector3(0, -60, 0);
        fog.LocalScale = new Vector3(size * 2, 0, size * 2);
    }

    private static void AddCircle(Transform root, float radius, float width)
    {
        var material = new Material(Shader.Find("Map/Circle"));
        material.SetFloat("_LineWidth", width);
        var circle = SpaceScenery.AddMesh(root, "circle", ring, material).Transform;
        circle.LocalScale = new Vector3(radius / 50f);
    }
}
