/*
 * Checks how an InlineManager and its RichText lines turn typed tags into sprite-sheet pictures
 * and clickable coloured words. The constructor builds a canvas with a manager. Tests then add
 * sheets and texts under it, run frames so that meshes are rebuilt, and compare the vertices or
 * the recorded clicks. AddSpriteSheet has to come before the text whose pictures it should supply,
 * and the list it returns keeps changing as later frames redraw the sheet.
 */
using System.Numerics;
using CustomText;
using CustomUI;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class InlineTextTests : IDisposable
{
    /// <summary>
    /// Typed spaces come back as no-break spaces, so expected strings are built with this
    /// character. The spaces inside the generated quad tag stay ordinary ones.
    /// </summary>
    private const char Space = '\u00A0';

    /// <summary>
    /// Field initializers run from top to bottom, so this has to stay above canvas, which already
    /// creates a scene object.
    /// </summary>
    private readonly TestHost host = TestHost.Create();
    private readonly Canvas canvas = new SceneObject("canvas").AddComponent<Canvas>();
    private readonly InlineManager manager;
    private readonly List<string> clickedLinks = [];

    public InlineTextTests()
    {
        manager = new SceneObject("chat", canvas.Transform).AddComponent<InlineManager>();
        UiRect.Of(manager).Fill();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void PictureReplacesItsTag()
    {
        var vertices = AddSpriteSheet(0);
        var text = Add("Hi [0#smile]!");
        Assert.Equal($"Hi{Space}<quad size=32 width=1 />!", text.text);
        Assert.Equal($"Hi{Space}[0#smile]!", text.originalText);
        host.RunFrames();
        var sprite = Assert.Single(manager.GetMeshInfos(0)).Value;
        Assert.Equal(32f, sprite.Vertices[2].X - sprite.Vertices[0].X, 1e-3f);
        // Position and texture coordinate must run in the same vertical direction, whichever
        // corner comes first; otherwise the picture would be upside down.
        Assert.Equal(sprite.Vertices[2].Y < sprite.Vertices[0].Y, sprite.UVs[2].Y < sprite.UVs[0].Y);
        Assert.Equal(4, vertices.Count);
        Assert.False(text.IsRaycastTarget);

        // The picture follows its text when the text moves or is deactivated.
        var previousVertex = vertices[0];
        text.UiRect.AnchoredPosition += new Vector2(0f, 50f);
        host.RunFrames();
        Assert.Equal(previousVertex + new Vector3(0f, 50f, 0f), vertices[0]);
        text.Owner.Active = false;
        host.RunFrames();
        Assert.Empty(vertices);
        text.Owner.Active = true;
        host.RunFrames();
        Assert.Equal(4, vertices.Count);

        // A text that changes to another sprite sheet is removed from the first.
        var otherVertices = AddSpriteSheet(1);
        manager.Initialize();
        text.text = "[1#smile][1#smile]";
        host.RunFrames();
        // Two pictures of four vertices each now belong to sheet 1, and sheet 0 has redrawn itself
        // empty.
        Assert.Equal((0, 8), (vertices.Count, otherVertices.Count));
        EngineObject.Destroy(text.Owner);
        host.RunFrames(2);
        Assert.Empty(otherVertices);
    }

    [Fact]
    public void LinksAreColouredAndReportClicks()
    {
        // A negative number selects a colour instead of a sheet: -1 gives yellow and -3 white. The
        // last tag has no link part, so it is coloured without having anything to report.
        var text = Add("Watch [-1#Replaylink={5,77}] or take [-3#Giftlink={1,2}][-3#it]");
        Assert.Contains("<color=yellow>Replay</color>", text.text);
        Assert.Contains("<color=white>Gift</color><color=white>it</color>", text.text);
        Assert.True(text.IsRaycastTarget);
        host.RunFrames();
        ClickOn(text, "Replay");
        ClickOn(text, "Gift");
        // Plain text beside the links must add nothing to clickedLinks.
        ClickOn(text, "Watch");
        Assert.Equal(["link={5,77}", "link={1,2}"], clickedLinks);

        // Words on two lines can be clicked on both.
        text.text = "[-1#Replay\nReplaylink={5,1}]";
        clickedLinks.Clear();
        host.RunFrames();
        Click(text, new Vector2(20f, -15f));
        Click(text, new Vector2(20f, -55f));
        // The first two clicks hit the two lines of the link. This one lands below both and must
        // report nothing, hence two entries rather than three.
        Click(text, new Vector2(20f, -95f));
        Assert.Equal(["link={5,1}", "link={5,1}"], clickedLinks);
    }

    [Theory]
    [InlineData("[9#smile] [0#frown] [0#]")]
    [InlineData("[99999999999999999999#smile][-99999999999999999999#x]")]
    [InlineData("[0#[0#smile]")]
    [InlineData("[x#smile] [#smile")]
    [InlineData("[-#smile}")]
    public void InvalidTagsStayAsTyped(string typedText)
    {
        AddSpriteSheet(0);
        var text = Add(typedText);
        host.RunFrames();
        Assert.Equal(typedText.Replace(' ', Space), text.text);
        Assert.False(text.IsRaycastTarget);
    }

    [Fact]
    public void PictureIsPlacedCorrectlyAfterAnUnclosedTag()
    {
        var vertices = AddSpriteSheet(0);
        // The unclosed tag is drawn as letters, which push the picture to the right. A tag without
        // a number takes its picture from sheet 0.
        Add("<b>[#smile]");
        host.RunFrames();
        var firstX = vertices[0].X;
        Add("[#smile]").UiRect.AnchoredPosition = Vector2.Zero;
        host.RunFrames();
        // Both texts draw into one sheet, so index 4 is the first corner of the second picture,
        // which has no letters before it.
        Assert.True(firstX > vertices[4].X + 30f);
    }

    /// <returns>Vertex positions that the sprite sheet last drew.</returns>
    private List<Vector3> AddSpriteSheet(int id)
    {
        var graphic = new SceneObject("sheet", manager.Transform).AddComponent<SpriteGraphic>();
        graphic.m_spriteAsset = new SpriteAsset("faces")
        {
            Id = id,
            TexSource = new Texture(64, 64, "faces"),
            ListSpriteGroup =
            [
                new SpriteInforGroup { Tag = "smile", ListSpriteInfor = [new() { Rect = new Rect(0, 0, 32, 32) }] },
                new SpriteInforGroup { Tag = "frown" },
            ],
        };
        manager._spriteGraphics.Add(graphic);
        manager.Initialize();
        // The watcher's own list is returned, not a copy, so callers see the latest mesh after
        // running frames.
        return graphic.Owner.AddComponent<MeshWatcher>().Positions;
    }

    private RichText Add(string typedText)
    {
        var text = new SceneObject("line", manager.Transform).AddComponent<RichText>();
        text.Transform.SetAsFirstSibling();
        // The text hangs from the top left corner, and its width of 1000 leaves room for the test
        // strings on one line.
        text.UiRect.PlaceAt(new Vector2(0f, 1f), Vector2.Zero, new Vector2(1000f, 200f));
        text.OnHrefClick = clickedLinks.Add;
        text.text = typedText;
        return text;
    }

    /// <summary>
    /// Finds the word by measuring the visible text before it, then clicks 15 units further right
    /// and 20 below the top. This suits words on the first line, and the first occurrence wins. A
    /// missing word makes AsSpan throw.
    /// </summary>
    private void ClickOn(RichText text, string word)
    {
        var plainText = System.Text.RegularExpressions.Regex.Replace(text.text, "<.*?>", "");
        var width = TextGenerator.Measure(plainText.AsSpan(0, plainText.IndexOf(word, StringComparison.Ordinal)), text.Format).X;
        Click(text, new Vector2(width + 15f, -20f));
    }

    /// <summary>
    /// Takes an offset from the top left corner of the text, so y is negative downwards. Frames run
    /// between touch and lift to let the press be handled before the release.
    /// </summary>
    private void Click(RichText text, Vector2 offset)
    {
        var position = text.UiRect.ToScreen(new Vector2(text.UiRect.Rect.X, text.UiRect.Rect.Max.Y) + offset, null);
        host.Input.Touch(0, position.X, position.Y);
        host.RunFrames();
        host.Input.LiftFinger(0);
        host.RunFrames();
    }

    private sealed class MeshWatcher : Component, IMeshModifier
    {
        public List<Vector3> Positions { get; } = [];

        public void ModifyMesh(UiMesh mesh)
        {
            // Clearing first keeps just the latest mesh, and an empty mesh leaves an empty list.
            Positions.Clear();
            Positions.AddRange(mesh.Vertices.ToArray().Select(static vertex => vertex.Position));
        }
    }
}
