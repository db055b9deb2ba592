/*
 * Checks shape drawing by recording instead of rendering: RecordingDrawer overrides the line and
 * fill calls of DrawUtility, so a draw method ends as entries in Lines or a higher Filled. The
 * test framework creates a new instance for each test, so the recorder starts empty; within a test
 * its lines pile up until MeasureDrawnRange clears them.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class DrawerTests
{
    private readonly RecordingDrawer recorder = new();

    [Fact]
    public void DrawerRestoresColorsAndDurations()
    {
        using var host = TestHost.Create();
        DrawUtility.G.PushColor(Color.Red);
        // The box gets its own colour for this call only; afterwards the recorder is white again
        // and the red pushed on G is untouched.
        recorder.DrawBox(default, Vector3.One, Color.Blue);
        Assert.Equal((Color.Red, Color.White), (DebugLines.Color, recorder.color));
        Assert.All(recorder.Lines, static line => Assert.Equal(Color.Blue, line.Color));
        DrawUtility.G.PopColor();
        recorder.color = Color.Green with { A = 0.5f };
        // The outline takes only its alpha from color: green at 0.5 gives white at 0.5.
        Assert.Equal(Color.White with { A = 0.5f }, recorder.outlineColor);
        recorder.PopColor();
        Assert.Equal((Color.White, Color.White), (DebugLines.Color, recorder.color));

        var drawer = new DebugDrawer();
        drawer.PushDuration(2);
        drawer.PopDuration();
        // This pop has no matching push and must leave the default duration in place.
        drawer.PopDuration();
        Assert.Equal(0.033f, drawer.duration);
    }

    [Fact]
    public void DrawnPolygonsAreClosedAndKeepTheirInput()
    {
        Vector3[] corners = [Vector3.Zero, Vector3.UnitX, Vector3.UnitY];
        recorder.DrawPolygon(corners, Matrix4x4.CreateTranslation(0, 0, 7));
        // The matrix is applied to the passed array itself, so (1, 0, 0) has become (1, 0, 7).
        Assert.Equal(new Vector3(1, 0, 7), corners[1]);
        Assert.Equal((corners[2], corners[0]), (recorder.Lines[^1].Start, recorder.Lines[^1].End));
        recorder.DrawPolygon([]);
        recorder.fillPolygon = true;
        recorder.useFillPolygonOutline = false;
        recorder.DrawPolygon(corners);
        // The three lines come from the first call; the empty polygon adds none, and the filled
        // one without outline only raises Filled.
        Assert.Equal((3, 1), (recorder.Lines.Count, recorder.Filled));
    }

    [Fact]
    public void DrawnSolidsSpanBetweenTheirEnds()
    {
        recorder.DrawArrow(new Vector3(5, 0, 0), new Vector3(9, 0, 0), 2);
        Assert.Equal(5, recorder.Lines.Count);
        // The first line is the shaft. The head lines reach back 2 * cos 30° from the tip, to X =
        // 7.268.
        Assert.All(recorder.Lines.Skip(1), static line =>
            Assert.Equal(9 - 2 * 0.866f, MathF.Min(line.Start.X, line.End.X), 1e-4f));

        // Capsules span exactly from end to end; DrawCapture draws spheres around the ends.
        Assert.Equal((2f, 8f), MeasureDrawnRange(() => recorder.DrawCapsule(new Vector3(2, 0, 0), new Vector3(8, 0, 0), 1)));
        Assert.Equal((1f, 9f), MeasureDrawnRange(() => recorder.DrawCapture(new Vector3(2, 0, 0), new Vector3(8, 0, 0), 1)));
        Assert.Equal((-1f, 1f), MeasureDrawnRange(() => recorder.DrawCylinder(6, 1, Matrix4x4.Identity)));
    }

    private (float Low, float High) MeasureDrawnRange(Action draw)
    {
        // Lines of earlier draws would widen the range. The action must draw something, as Min
        // throws on an empty array.
        recorder.Lines.Clear();
        draw();
        var endsX = recorder.Lines.SelectMany(static line => new[] { line.Start.X, line.End.X }).ToArray();
        return (MathF.Round(endsX.Min(), 1), MathF.Round(endsX.Max(), 1));
    }

    private sealed class RecordingDrawer : DrawUtility
    {
        public List<(Vector3 Start, Vector3 End, Color Color)> Lines { get; } = [];

        public int Filled { get; private set; }

        public override void DrawLine(Vector3 start, Vector3 end) => Lines.Add((start, end, color));

        public override void FillPolygon(ReadOnlySpan<Vector3> vertices) => Filled++;
    }
}
