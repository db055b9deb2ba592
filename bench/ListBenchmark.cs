/*
 * Measures how the cost of scrolling depends on the number of rows, and how many draw steps a chat
 * with inline pictures needs. Two ScrollingList objects share one engine; RunFrames shows one,
 * hides the other and moves the visible one before each frame. Afterwards both are hidden, and
 * CountChatDrawCalls builds its own canvas and reads the steps after drawing.
 */
using System.Numerics;
using CustomText;
using CustomUI;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Scrolls long and short lists, and counts the draw calls of a chat with many emojis.</summary>
public sealed class ListBenchmark : IBenchmark
{
    /// <summary>
    /// Created in advance, so that filling a row doesn't build a string that would show up in the
    /// allocation measurement.
    /// </summary>
    private static readonly string[] rowTexts = [.. Enumerable.Range(0, 100).Select(static i => $"Vessel {i}")];

    public void Run(ResultTable table)
    {
        // Declared before the engine, so it is disposed after it and the folders exist as long as
        // the engine runs.
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var (shortList, longList) = (new ScrollingList(20), new ScrollingList(10_000));
        table.MeasureRatio(
            "frames of a list of 10,000 rows at full speed, against one of 20", 1.2,
            () => RunFrames(engine, longList, shortList),
            () => RunFrames(engine, shortList, longList));
        table.MeasureAllocation("frames of 10,000 rows at full speed", () => RunFrames(engine, longList, shortList));
        // The short list is already hidden by the last RunFrames call, so now neither list takes
        // part in the chat's frames.
        longList.SetVisible(false);
        table.Add("draw calls of 500 chat lines with pictures", $"{CountChatDrawCalls(engine)}", "at most 20");
    }

    /// <summary>
    /// Runs many frames per call: the first frame after switching lists is slower, because the canvas is rebuilt.
    /// </summary>
    private static void RunFrames(EngineHost engine, ScrollingList visibleList, ScrollingList hiddenList)
    {
        hiddenList.SetVisible(false);
        visibleList.SetVisible(true);
        // Moves up to 50 * 500 = 25,000 pixels per call, or 250 rows of the long list.
        for (var i = 0; i < 50; i++)
        {
            visibleList.Scroll();
            engine.RunFrames(1);
        }
    }

    private static int CountChatDrawCalls(EngineHost engine)
    {
        var canvas = UiKit.Canvas("Chat");
        var manager = new SceneObject("Lines", canvas.Transform).AddComponent<InlineManager>();
        // Tags 0 to 15 each get a tile 32 pixels wide, which together fill the 512 pixels of the
        // texture below.
        var groups = Enumerable.Range(0, 16).Select(static i => new SpriteInforGroup
        {
            Tag = $"{i}", ListSpriteInfor = [new SpriteInfor { Rect = new Rect(i * 32f, 0f, 32f, 32f) }],
        });
        for (var i = 0; i < 500; i++)
        {
            var line = new SceneObject($"{i}", manager.Transform).AddComponent<RichText>();
            line.UiRect.PlaceAt(Vector2.UnitY, new Vector2(i / 50 * 250f, -i % 50 * 23f), new Vector2(250f, 23f));
            line.FontSize = 16f;
            line.text = $"Captain {i}: [#{i % 16}][#{i % 7}]";
        }

        var spriteGraphic = new SceneObject("Pictures", manager.Transform).AddComponent<SpriteGraphic>();
        spriteGraphic.m_spriteAsset = new SpriteAsset("Faces")
        {
            IsStatic = true, TexSource = new Texture(512, 32), ListSpriteGroup = [.. groups],
        };
        // The graphic must be in the manager's list before Initialize is called.
        manager._spriteGraphics.Add(spriteGraphic);
        manager.Initialize();
        engine.RunFrames(2);
        return canvas.Steps.Count;
    }

    /// <summary>A list that scrolls to its end and back.</summary>
    private sealed class ScrollingList
    {
        /// <summary>Pixels per frame: half the visible height, or five rows.</summary>
        private const float Speed = 500f;

        private readonly Canvas canvas = UiKit.Canvas("List");
        private readonly ScrollRectCus scrollView;
        private readonly float maxOffset;
        private float speed = Speed;

        public ScrollingList(int rowCount)
        {
            scrollView = new SceneObject("View", canvas.Transform).AddComponent<ScrollRectCus>();
            scrollView.Owner.AddComponent<RectMask>();
            UiRect.Of(scrollView).PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(1000f, 1000f));
            scrollView.Content = UiRect.Of(new SceneObject("Content", scrollView.Transform));
            scrollView.Content.SetAnchors(Vector2.UnitY, Vector2.One);
            scrollView.Content.SizeDelta = Vector2.Zero;
            scrollView.Content.Owner.AddComponent<GridLayoutGroupCus>().CellSize = new Vector2(1000f, 100f);
            // Template for the rows. FillRow expects the label to be its first child.
            var row = new SceneObject("Row", scrollView.Content.Transform).AddComponent<PanelShape>();
            UiKit.Text(row, "Row").UiRect.Fill(20f);
            new ScrollViewLoop(scrollView, row.Owner, null, FillRow, false, false, false).SetCount(rowCount);
            // Read after SetCount, because the height depends on the number of rows. A list
            // shorter than the view of 1000 pixels would give a negative limit, which Math.Clamp
            // rejects.
            maxOffset = scrollView.Content.Height - 1000f;
        }

        public void SetVisible(bool isVisible) => canvas.Owner.Active = isVisible;

        public void Scroll()
        {
            var y = scrollView.Content!.AnchoredPosition.Y + speed;
            // Turns round at either end and otherwise keeps its direction. With a limit of 1000,
            // the offsets are 500, 1000, 500, 0, 500.
            speed = y >= maxOffset ? -Speed : y <= 0f ? Speed : speed;
            scrollView.Content.AnchoredPosition = new Vector2(0f, Math.Clamp(y, 0f, maxOffset));
        }

        private static void FillRow(int index, SceneObject row) =>
            row.Transform.GetChild(0).GetComponent<Label>()!.Text = rowTexts[index % rowTexts.Length];
    }
}
