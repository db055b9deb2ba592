using System.Numerics;
using CustomText;
using CustomUI;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Scrolls long and short lists, and counts the draw calls of a chat with many emojis.</summary>
public sealed class ListBenchmark : IBenchmark
{
    private static readonly string[] words = [.. Enumerable.Range(0, 100).Select(static i => $"Vessel {i}")];

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        var (few, many) = (new RunningList(20), new RunningList(10_000));
        table.Ratio(
            "frames of a list of 10,000 rows at full speed, against one of 20", 1.2,
            () => RunFrames(engine, many, few),
            () => RunFrames(engine, few, many));
        table.Allocation("frames of 10,000 rows at full speed", () => RunFrames(engine, many, few));
        many.Show(false);
        table.Add("draw calls of 500 chat lines with pictures", $"{CountCallsOfChat(engine)}", "at most 20");
    }

    /// <summary>
    /// Runs many frames per call: the first frame after switching lists is slower, because the canvas is rebuilt.
    /// </summary>
    private static void RunFrames(EngineHost engine, RunningList moved, RunningList still)
    {
        still.Show(false);
        moved.Show(true);
        for (var i = 0; i < 50; i++)
        {
            moved.Move();
            engine.RunFrames(1);
        }
    }

    private static int CountCallsOfChat(EngineHost engine)
    {
        var canvas = UiKit.Canvas("Chat");
        var manager = new SceneObject("Lines", canvas.Transform).AddComponent<InlineManager>();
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

        var graphic = new SceneObject("Pictures", manager.Transform).AddComponent<SpriteGraphic>();
        graphic.m_spriteAsset = new SpriteAsset("Faces")
        {
            IsStatic = true, TexSource = new Texture(512, 32), ListSpriteGroup = [.. groups],
        };
        manager._spriteGraphics.Add(graphic);
        manager.Initialize();
        engine.RunFrames(2);
        return canvas.Steps.Count;
    }

    /// <summary>A list that scrolls to its end and back.</summary>
    private sealed class RunningList
    {
        /// <summary>Pixels per frame: half the visible height, or five rows.</summary>
        private const float Speed = 500f;

        private readonly Canvas canvas = UiKit.Canvas("List");
        private readonly ScrollRectCus view;
        private readonly float end;
        private float speed = Speed;

        public RunningList(int rows)
        {
            view = new SceneObject("View", canvas.Transform).AddComponent<ScrollRectCus>();
            view.Owner.AddComponent<RectMask>();
            UiRect.Of(view).PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(1000f, 1000f));
            view.Content = UiRect.Of(new SceneObject("Content", view.Transform));
            view.Content.SetAnchors(Vector2.UnitY, Vector2.One);
            view.Content.SizeDelta = Vector2.Zero;
            view.Content.Owner.AddComponent<GridLayoutGroupCus>().CellSize = new Vector2(1000f, 100f);
            var row = new SceneObject("Row", view.Content.Transform).AddComponent<PanelShape>();
            UiKit.Text(row, "Row").UiRect.Fill(20f);
            new ScrollViewLoop(view, row.Owner, null, Fill, false, false, false).SetCount(rows);
            end = view.Content.Height - 1000f;
        }

        public void Show(bool shows) => canvas.Owner.Active = shows;

        public void Move()
        {
            var y = view.Content!.AnchoredPosition.Y + speed;
            speed = y >= end ? -Speed : y <= 0f ? Speed : speed;
            view.Content.AnchoredPosition = new Vector2(0f, Math.Clamp(y, 0f, end));
        }

        private static void Fill(int index, SceneObject row) =>
            row.Transform.GetChild(0).GetComponent<Label>()!.Text = words[index % words.Length];
    }
}
