using System.Numerics;
using FleetEngine.Desktop;

namespace FleetEngine.Tests;

/// <summary>
/// Compares what the window shows with pictures that were looked at and kept. After a wanted change, look at the new
/// picture, whose place the failure tells, and put it in the place of the old one.
/// </summary>
public sealed class UiPictureTests
{
    private const int Block = 8;

    /// <summary>
    /// How far the mean colour of a block may be off, out of 255: more than between two graphics drivers.
    /// </summary>
    private const float Tolerance = 12f;

    [WindowFact]
    public void WidgetsTextsAndMasksLookAsTheyDid()
    {
        using var host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders,
            Window = new DesktopWindow("test", 640, 360, smoothsEdges: false),
            Graphics = new DesktopGraphics(),
        });
        var panel = UiKit.Panel(UiKit.Canvas("canvas"));
        panel.UiRect.Fill(40f, 40f, 40f, 40f);
        var column = UiKit.Column(panel, padding: 48f);
        column.UiRect.Fill(right: 900f);
        UiKit.Text(column, "舰队 <b>Fleet</b> <color=#FFB547>ready</color>", 80f);
        UiKit.Button(column, "Launch 出击");
        UiKit.Button(column, "Attack 攻击", null, UiTheme.Enemy).IsInteractable = false;
        UiKit.Slider(column, 0f, 1f, 0.6f);
        UiKit.Toggle(column, "Sound 声音", isOn: true);
        UiKit.Input(column, "Name 名字");

        var shape = new SceneObject("shape", panel.Transform).AddComponent<PanelShape>();
        shape.UiRect.PlaceAt(new Vector2(1f, 0.5f), new Vector2(-100f, 0f), new Vector2(700f));
        (shape.Color, shape.Cuts) = (UiTheme.Inset, new Vector4(200f));
        shape.Owner.AddComponent<ShapeMask>();
        var ring = new SceneObject("ring", shape.Transform).AddComponent<Image>();
        ring.UiRect.Fill(300f);
        (ring.Kind, ring.FillAmount, ring.Color) = (ImageKind.Filled, 0.7f, UiTheme.Accent);
        host.RunFrames(20);

        Compare("widgets.png", Graphics.ReadScreen());
    }

    [WindowFact]
    public void WhatMovesOrIsCutLooksAsIfAllWereSentAgain()
    {
        using var host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders,
            Window = new DesktopWindow("test", 640, 360, smoothsEdges: false),
            Graphics = new DesktopGraphics(),
        });
        var canvas = UiKit.Canvas("canvas");
        var window = new SceneObject("window", canvas.Transform).AddComponent<RectMask>();
        UiRect.Of(window).PlaceAt(Vector2.Zero, new Vector2(100f), new Vector2(1200f, 800f));
        var texts = Enumerable.Range(0, 12).Select(i => UiKit.Text(window, $"舰队 {i}", 80f)).ToList();
        for (var i = 0; i < texts.Count; i++)
        {
            texts[i].UiRect.PlaceAt(Vector2.Zero, new Vector2(i % 3 * 450f, i / 3 * 220f), new Vector2(400f, 100f));
        }

        host.RunFrames(2);
        foreach (var change in (Action[])[() => Move(4), () => Move(11), () => texts[7].Text = "队舰 7", () => Move(0)])
        {
            change();
            host.RunFrames();
            var seen = Graphics.ReadScreen();
            canvas.Mesh!.IsChanged = true;
            host.RunFrames();
            Assert.Equal(Graphics.ReadScreen().Pixels, seen.Pixels);
        }

        void Move(int text) => texts[text].UiRect.AnchoredPosition += new Vector2(40f, 30f);
    }

    private static void Compare(string name, Picture picture)
    {
        var seen = Path.Combine(Path.GetTempPath(), $"fleet-{name}");
        picture.Save(seen);
        using var stream = typeof(UiPictureTests).Assembly.GetManifestResourceStream(name);
        Assert.True(stream is not null, $"There is no kept picture {name}; the new one is {seen}");
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        var kept = Picture.Decode(file)!;
        Assert.Equal((kept.Width, kept.Height), (picture.Width, picture.Height));
        for (var y = 0; y + Block <= kept.Height; y += Block)
        {
            for (var x = 0; x + Block <= kept.Width; x += Block)
            {
                var off = Vector4.Abs(Mean(kept, x, y) - Mean(picture, x, y));
                Assert.True(
                    MathF.Max(off.X, MathF.Max(off.Y, off.Z)) <= Tolerance,
                    $"The picture differs from {name} at {x}, {y}; see {seen}");
            }
        }
    }

    private static Vector4 Mean(Picture picture, int left, int bottom)
    {
        var sum = Vector4.Zero;
        for (var i = 0; i < Block * Block; i++)
        {
            sum += (Color)picture[left + i % Block, bottom + i / Block];
        }

        return sum * (255f / (Block * Block));
    }
}
