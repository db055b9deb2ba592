/*
 * Checks the geometry that the map's line helpers and its grid produce: point order, widths,
 * material, circle points and mesh size. The line test fills a script table as its input, so the
 * fixture holds a script machine beside the client services, and Dispose frees the machine first.
 * The expected numbers follow from the inputs set in each test.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class MapLineTests : IDisposable
{
    private readonly ClientServicesFixture shell = new();
    private readonly ScriptMachine machine = new();

    public void Dispose()
    {
        machine.Dispose();
        shell.Dispose();
    }

    [Fact]
    public void LineConnectsItsPointsInKeyOrder()
    {
        // The material file names its shader, and the finished line must carry that shader.
        shell.AddAssets(
            ("Assets/Res/Material/Map/MapBorder_Mat.mat", ClientServicesFixture.Text("""{ "Shader": "Map/Border" }""")));
        var map = new SceneObject("map").Transform;
        // The second call uses the same name, so it must update the existing child instead of
        // adding one. Its points are shifted by 1, which turns 1, 3, 12 into 2, 4, 13.
        for (var call = 0; call < 2; call++)
        {
            var points = machine.CreateTable();
            // The keys are out of order and have gaps. Having 12 after 3 also rules out sorting
            // them as text.
            foreach (var number in (int[])[3, 1, 12])
            {
                points.Set(number, new Vector3(number + call, 0f, 0f));
            }

            DrawCircle.ToDrawLine(map, "border", points, Color.White, Color.White, 2f, 3f, 7f, isReverse: true);
        }

        Assert.Equal(1, map.ChildCount);
        var line = map.GetChild(0).Owner.GetComponent<LineRenderer>()!;
        Assert.Equal([2f, 4f, 13f], line.Points.Select(static point => point.X));
        Assert.Equal((2f, 3f, "Map/Border"), (line.StartWidth, line.EndWidth, line.SharedMaterial!.Shader.Name));
        var block = new PropertyBlock();
        line.GetPropertyBlock(block);
        Assert.Equal((7f, 2), (block.GetFloat("_RepeatX"), block.GetInt("_IsReverseInt")));
    }

    /// <summary>
    /// The count moves in whole steps: 120 and 125 points both give 2, while 20 give 1.
    /// </summary>
    [Theory]
    [InlineData(120, 2f)]
    [InlineData(125, 2f)]
    [InlineData(20, 1f)]
    public void LongLinesHaveMoreMarkers(int pointCount, float expectedCount) =>
        Assert.Equal(expectedCount, DrawCircle.CountMarks(-1f, pointCount));

    [Fact]
    public void CircleEndsAtItsFirstPoint()
    {
        var transform = new SceneObject("ring").Transform;
        DrawCircle.ToDrawCricel(transform, new Vector3(1f, 2f, 3f), 5f);
        var points = transform.Owner.GetComponent<LineRenderer>()!.Points;
        // A hundred steps and a repeat of the first point close the ring. Point 0 lies 5 above the
        // centre, and point 25, a quarter turn on, lies 5 towards negative X.
        Assert.Equal(101, points.Length);
        Assert.Equal(new Vector3(1f, 7f, 3f), points[0]);
        Assert.True(Vector3.Distance(points[0], points[100]) < 1e-4f);
        Assert.True(Vector3.Distance(points[25], new Vector3(-4f, 2f, 3f)) < 1e-4f);
    }

    [Fact]
    public void GridIsCentredOnItsObject()
    {
        var grid = new SceneObject("grid").AddComponent<LSGridComp>();
        grid.Owner.AddComponent<MeshFilter>();
        (grid.m_hNum, grid.m_vNum, grid.m_borderWidth) = (2, 2, 10f);
        shell.RunFrames();
        var mesh = grid.GetComponent<MeshFilter>()!.SharedMesh!;
        // Six quads of 4 vertices and 6 indices: two cells need three lines in each direction. The
        // extent of 105 includes half of the border width of 10.
        Assert.Equal((24, 36), (mesh.VertexCount, mesh.IndexCount));
        Assert.Equal(new Vector3(105f, 0f, 105f), mesh.Bounds.Extents);
        Assert.Equal(Vector3.Zero, mesh.Bounds.Center);
    }
}
