using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class DrawerTests
{
    private readonly Pencil pencil = new();

    [Fact]
    public void DrawerRestoresColorsAndDurations()
    {
        using var host = TestHost.Create();
        DrawUtility.G.PushColor(Color.Red);
        pencil.DrawBox(default, Vector3.One, Color.Blue);
        Assert.Equal((Color.Red, Color.White), (DebugLines.Color, pencil.color));
        Assert.All(pencil.Lines, static line => Assert.Equal(Color.Blue, line.Color));
        DrawUtility.G.PopColor();
        pencil.color = Color.Green with { A = 0.5f };
        Assert.Equal(Color.White with { A = 0.5f }, pencil.outlineColor);
        pencil.PopColor();
        Assert.Equal((Color.White, Color.White), (DebugLines.Color, pencil.color));

        var drawer = new DebugDrawer();
        drawer.PushDuration(2);
        drawer.PopDuration();
        drawer.PopDuration();
        Assert.Equal(0.033f, drawer.duration);
    }

    [Fact]
    public void DrawnPolygonsAreClosedAndKeepTheirInput()
    {
        Vector3[] corners = [Vector3.Zero, Vector3.UnitX, Vector3.UnitY];
        pencil.DrawPolygon(corners, Matrix4x4.CreateTranslation(0, 0, 7));
        Assert.Equal(new Vector3(1, 0, 7), corners[1]);
        Assert.Equal((corners[2], corners[0]), (pencil.Lines[^1].Start, pencil.Lines[^1].End));
        pencil.DrawPolygon([]);
        pencil.fillPolygon = true;
        pencil.useFillPolygonOutline = false;
        pencil.DrawPolygon(corners);
        Assert.Equal((3, 1), (pencil.Lines.Count, pencil.Filled));
    }

    [Fact]
    public void DrawnSolidsSpanBetweenTheirEnds()
    {
        pencil.DrawArrow(new Vector3(5, 0, 0), new Vector3(9, 0, 0), 2);
        Assert.Equal(5, pencil.Lines.Count);
        Assert.All(pencil.Lines.Skip(1), static line =>
            Assert.Equal(9 - 2 * 0.866f, MathF.Min(line.Start.X, line.End.X), 1e-4f));

        // Capsules span exactly from end to end; DrawCapture draws spheres around the ends.
        Assert.Equal((2f, 8f), Reach(() => pencil.DrawCapsule(new Vector3(2, 0, 0), new Vector3(8, 0, 0), 1)));
        Assert.Equal((1f, 9f), Reach(() => pencil.DrawCapture(new Vector3(2, 0, 0), new Vector3(8, 0, 0), 1)));
        Assert.Equal((-1f, 1f), Reach(() => pencil.DrawCylinder(6, 1, Matrix4x4.Identity)));
    }

    private (float Low, float High) Reach(Action draw)
    {
        pencil.Lines.Clear();
        draw();
        var ends = pencil.Lines.SelectMany(static line => new[] { line.Start.X, line.End.X }).ToArray();
        return (MathF.Round(ends.Min(), 1), MathF.Round(ends.Max(), 1));
    }

    private sealed class Pencil : DrawUtility
    {
        public List<(Vector3 Start, Vector3 End, Color Color)> Lines { get; } = [];

        public int Filled { get; private set; }

        public override void DrawLine(Vector3 start, Vector3 end) => Lines.Add((start, end, color));

        public override void FillPolygon(ReadOnlySpan<Vector3> vertices) => Filled++;
    }
}
