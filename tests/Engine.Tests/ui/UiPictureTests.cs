using System.Numerics;
using FleetEngine.Desktop;

namespace FleetEngine.Tests;

/// <summary>
/// Compares rendered windows with reference images. After an intended change, check the new image, whose path the failure message
/// gives, and replace the reference by it.
/// </summary>
public sealed class UiPictureTests
{
    private const int Block = 8;

    /// <summary>
    /// Allowed difference of a block's mean colour, out of 255. Larger than the differences between graphics drivers.
    /// </summary>
    private const float Tolerance = 12f;

    [WindowFact]
    public void UiMatchesReferenceImage()
    {
        using var host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders,
            // The window library applies this setting to all later windows. Without it, the image would depend on the test order.
            Window = new DesktopWindow("test", 640, 360, usesMultisampling: true),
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

        AssertMatchesReference("widgets.png", Graphics.ReadScreen());
    }

    /// <summary>The UI updates only changed elements. After many random changes, the result must equal a full rebuild.</summary>
    [WindowFact]
    public void IncrementalUiUpdateMatchesFullRebuild()
    {
        using var host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders,
            Window = new DesktopWindow("test", 640, 360, usesMultisampling: false),
            Graphics = new DesktopGraphics(),
        });
        new SceneObject("camera").AddComponent<Camera>();
        var uiTree = new RandomUiTree(UiKit.Canvas("canvas"), seed: 1);
        for (var round = 0; round < 50; round++)
        {
            var changes = "";
            for (var frame = 0; frame < 4; frame++)
            {
                changes += $"{uiTree.ApplyRandomChanges()}; ";
                host.RunFrames();
            }

            // Destroyed objects are removed after rendering, so one more frame is needed.
            host.RunFrames();
            var screenshot = Graphics.ReadScreen();
            uiTree.RebuildAll();
            host.RunFrames();
            Assert.True(IsSimilar(screenshot, Graphics.ReadScreen()), $"turn {round}: {changes}");
        }
    }

    /// <summary>Allows small colour differences, because positions are rounded differently in a full rebuild.</summary>
    private static bool IsSimilar(Picture a, Picture b) => a.Pixels.Zip(b.Pixels).All(static pair =>
        Math.Abs(pair.First.R - pair.Second.R) + Math.Abs(pair.First.G - pair.Second.G)
            + Math.Abs(pair.First.B - pair.Second.B) <= 6);

    private static void AssertMatchesReference(string name, Picture picture)
    {
        var newFile = Path.Combine(AppContext.BaseDirectory, $"seen-{name}");
        picture.Save(newFile);
        using var stream = typeof(UiPictureTests).Assembly.GetManifestResourceStream(name);
        Assert.True(stream is not null, $"There is no kept picture {name}; the new one is {newFile}");
        var referenceBytes = new byte[stream.Length];
        stream.ReadExactly(referenceBytes);
        var reference = Picture.Decode(referenceBytes)!;
        Assert.Equal((reference.Width, reference.Height), (picture.Width, picture.Height));
        for (var y = 0; y + Block <= reference.Height; y += Block)
        {
            for (var x = 0; x + Block <= reference.Width; x += Block)
            {
                Assert.True(
                    HasMatchNearby(GetMeanColor(reference, x, y), picture, x, y),
                    $"The picture differs from {name} at {x}, {y}; see {newFile}");
            }
        }
    }

    /// <summary>Graphics drivers round edges differently, so a block may be shifted by one pixel in each direction.</summary>
    private static bool HasMatchNearby(Vector4 referenceColor, Picture picture, int left, int bottom)
    {
        for (var y = Math.Max(bottom - 1, 0); y <= Math.Min(bottom + 1, picture.Height - Block); y++)
        {
            for (var x = Math.Max(left - 1, 0); x <= Math.Min(left + 1, picture.Width - Block); x++)
            {
                var difference = Vector4.Abs(referenceColor - GetMeanColor(picture, x, y));
                if (MathF.Max(difference.X, MathF.Max(difference.Y, difference.Z)) <= Tolerance)
                {
                    return true;
                }
            }
        }

        return false;
    }

    private static Vector4 GetMeanColor(Picture picture, int left, int bottom)
    {
        var sum = Vector4.Zero;
        for (var i = 0; i < Block * Block; i++)
        {
            sum += (Color)picture[left + i % Block, bottom + i / Block];
        }

        return sum * (255f / (Block * Block));
    }
}
