/*
 * Builds one grid of texts and images and measures it twice: headless, for draw calls, rebuilds,
 * allocations and time, and in a real window, where only the time ratio is taken. Each part has
 * its own folder and engine host, and the headless one is disposed before the window opens.
 * Elements are moved by changing their anchored position and then running a frame, so the cost of
 * the update falls into that frame.
 */
using System.Numerics;
using FleetEngine;
using FleetEngine.Desktop;

namespace FleetClient.Bench;

/// <summary>Frame time of a UI with 1,000 texts and 1,000 images, unchanged and with one moving element.</summary>
public sealed class UiBenchmark : IBenchmark
{
    private const int Count = 1000;

    public void Run(ResultTable table)
    {
        MeasureHeadless(table);
        MeasureWindow(table);
    }

    private static void MeasureHeadless(ResultTable table)
    {
        // Declared before the engine so that it is disposed after it; the engine's folders lie
        // inside.
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var canvas = UiKit.Canvas("canvas");
        var texts = AddElements(canvas);
        // The draw call count and the build count below need frames that have already run.
        engine.RunFrames(2);
        table.Add("1,000 texts and 1,000 pictures of 4 textures: draw calls", $"{Graphics.DrawCallCount}", "at most 20");

        var buildCount = canvas.BuildCount;
        engine.RunFrames(100);
        // BuildCount is a running total, so only the difference belongs to the 100 frames.
        buildCount = canvas.BuildCount - buildCount;
        table.Add("the same in 100 frames of standing still: made anew", $"{buildCount} times", "0 times");
        table.MeasureAllocation("the same: one frame", () => engine.RunFrames(1));
        // No window was given to this engine, so its input is the headless one; with another kind
        // the cast would throw.
        var input = (HeadlessInput)engine.Services.Input;
        input.Touch(0, 5f, 5f);
        table.MeasureAllocation("the same under a resting finger: one frame", () => engine.RunFrames(1));
        // Lifted again so that the measurements below run without a touch.
        input.LiftFinger(0);

        var shift = 1f;
        table.MeasureAllocation("the same with one text moving: one frame", () =>
        {
            // Flips the sign before adding: the text moves by -1, then by +1, and so changes in
            // each frame without drifting away.
            texts[0].UiRect.AnchoredPosition += new Vector2(shift = -shift, 0f);
            engine.RunFrames(1);
        });

        // Has as many vertices as the canvas, but with default contents, since the baseline
        // depends on their number and not on their values.
        var sourceVertices = new Vertex[canvas.VertexCount];
        var targetVertices = new Vertex[sourceVertices.Length];
        table.MeasureRatio("the same with one text moving, against moving all vertices in a bare loop", 0.3, () =>
        {
            texts[0].UiRect.AnchoredPosition += new Vector2(shift = -shift, 0f);
            engine.RunFrames(1);
        }, () =>
        {
            // Reads the shift that the other lambda flips, so the matrix moves by 1 or -1.
            var matrix = Matrix4x4.CreateTranslation(shift, 0f, 0f);
            for (var i = 0; i < sourceVertices.Length; i++)
            {
                targetVertices[i] = sourceVertices[i];
                targetVertices[i].Position = Vector3.Transform(sourceVertices[i].Position, matrix);
            }
        });
    }

    /// <summary>The same with rendering, if there is a display: an unchanged panel and a moving one.</summary>
    private static void MeasureWindow(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        DesktopWindow window;
        // Only creating and opening the window is guarded. Without a display the table gets a line
        // saying so, and the headless results remain.
        try
        {
            window = new DesktopWindow("UI", 1280, 720, usesMultisampling: false);
            window.Open();
        }
        catch (NoDisplayException)
        {
            table.Add("the same in a window", "skipped: there is no display");
            return;
        }

        using var engine = new EngineHost(new EngineServices
        {
            Folders = Folders.CreateSubfolders(folder.Path), Window = window, Graphics = new DesktopGraphics(),
        });
        var texts = AddElements(UiKit.Canvas("canvas"));
        var shift = 1f;
        table.MeasureRatio("the same in a window with 50 texts moving, against standing still", 1.1, () =>
        {
            shift = -shift;
            for (var i = 0; i < 50; i++)
            {
                // Takes every 20th text, from 0 to 980, which is the first one in each of the 50
                // rows.
                texts[i * 20].UiRect.AnchoredPosition += new Vector2(shift, 0f);
            }

            engine.RunFrames(1);
        }, () => engine.RunFrames(1));
    }

    /// <summary>
    /// Fills the canvas with pairs of image and text and returns the texts in order of creation;
    /// callers pick them by index.
    /// </summary>
    private static List<Label> AddElements(Canvas canvas)
    {
        var sprites = Enumerable.Range(0, 4).Select(static i => new Sprite(new Texture(64, 64, $"{i}"))).ToArray();
        var texts = new List<Label>();
        for (var i = 0; i < Count; i++)
        {
            // 20 columns and 50 rows, by whole-number division: element 21 is in column 1 of row
            // 1, at (120, 23).
            var position = new Vector2(i % 20 * 120f, i / 20 * 23f);
            var image = new SceneObject("image", canvas.Transform).AddComponent<Image>();
            image.UiRect.PlaceAt(Vector2.Zero, position, new Vector2(22f));
            // Neighbours get different textures, so images with the same texture are never next to
            // each other in creation order.
            image.Sprite = sprites[i % sprites.Length];
            var text = UiKit.Text(canvas, $"舰队 fleet {i}", 16f);
            text.UiRect.PlaceAt(Vector2.Zero, position + new Vector2(4f, 0f), new Vector2(110f, 22f));
            texts.Add(text);
        }

        return texts;
    }
}
