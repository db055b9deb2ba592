/*
 * Builds a UI tree of 60 elements under a canvas and changes it at random, so that a test can
 * compare the picture after partial updates with one after a full rebuild. The constructor fills
 * the tree through AddElement. ApplyRandomChanges then picks elements and passes them through
 * ApplyChange, which also replaces destroyed ones, and RebuildAll forces the full rebuild. Every
 * choice comes from one seeded generator, so a seed repeats the same run; adding, removing or
 * reordering a draw changes all that follow.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Random tree of nested images, texts, masks, groups and canvases, with random changes.</summary>
internal sealed class RandomUiTree
{
    private const int Count = 60;

    /// <summary>
    /// Filled before the constructor body runs, which needs the sprites for its first images.
    /// </summary>
    private readonly Sprite[] sprites = [.. Enumerable.Range(0, 2).Select(static i => CreateSprite(i))];
    private readonly List<UiRect> rects = [];
    private readonly Canvas canvas;
    private readonly Random random;

    public RandomUiTree(Canvas canvas, int seed)
    {
        (this.canvas, random) = (canvas, new Random(seed));
        while (rects.Count < Count)
        {
            AddElement();
        }
    }

    /// <summary>Applies one to three random changes, mostly moves, and returns a description for the failure message.</summary>
    public string ApplyRandomChanges()
    {
        // One call in four may use all twelve kinds. In the others random.Next(1) gives 0, so each
        // change is a move.
        var kindCount = random.Next(4) == 0 ? 12 : 1;
        return string.Join(", ", Enumerable.Range(0, random.Next(1, 4)).Select(_ => ApplyChange(random.Next(kindCount))));
    }

    /// <summary>Forces all canvases to rebuild, by changing their vertex channels.</summary>
    public void RebuildAll()
    {
        foreach (var innerCanvas in canvas.Owner.GetComponentsInChildren<Canvas>(includeInactive: true))
        {
            // Flipping the channel changes the value on each call, whatever it was before.
            // Inactive canvases are included.
            innerCanvas.ExtraChannels ^= CanvasChannels.Uv3;
        }
    }

    private string ApplyChange(int kind)
    {
        // Destroying an element can take nested ones with it, so several may vanish at once. Only
        // one is added per change, and the tree refills over several changes. It also means that
        // the list isn't empty when an element is drawn below.
        rects.RemoveAll(static rect => !EngineObject.Exists(rect));
        if (rects.Count < Count)
        {
            AddElement();
        }

        var rect = rects[random.Next(rects.Count)];
        var (graphic, group) = (rect.GetComponent<Graphic>(), rect.GetComponent<CanvasGroup>());
        // A kind whose condition fails, such as 10 on an image, matches no case and changes
        // nothing, but the returned text still names it.
        switch (kind)
        {
            case 0:
                // Shifts by -200 to 200 on each axis, so moves in both directions are equally
                // likely.
                rect.AnchoredPosition += NextPoint(400f) - new Vector2(200f);
                break;
            case 1:
                rect.SizeDelta = NextPoint(400f);
                break;
            case 2:
                rect.Transform.LocalEuler = new Vector3(0f, 0f, random.Next(2) * 30f);
                break;
            case 3:
                rect.Owner.Active = !rect.Owner.Active;
                break;
            case 4:
                rect.Transform.SetAsLastSibling();
                break;
            // Destroys only while more than 30 elements are left, so the tree can't be worn down
            // to nothing by repeated draws.
            case 5 when rects.Count > Count / 2:
                EngineObject.Destroy(rect.Owner);
                break;
            case 6 when group is not null:
                // Gives 0, 0.5 or 1, so groups also become fully hidden and fully visible.
                group.Alpha = random.Next(3) / 2f;
                break;
            case 7 when rect.GetComponent<RectMask>() is { } mask:
                mask.Padding = new Vector4(random.Next(60));
                break;
            case 8 when graphic is not null:
                graphic.Enabled = !graphic.Enabled;
                break;
            case 9 when graphic is Image image:
                image.Sprite = sprites[random.Next(sprites.Length)];
                break;
            case 10 when graphic is Label label:
                // Up to five characters, including none, which covers a label that loses all its
                // text.
                label.Text = new string('舰', random.Next(6));
                break;
            case 11 when graphic is not null:
                (graphic.Tint, graphic.Color) = (NextColor(), NextColor());
                break;
        }

        return $"{kind} {rect.Name}";
    }

    private void AddElement()
    {
        // The first element has no possible parent and goes on the canvas. Of the later ones, two
        // in three are nested in a random element and placed closer to it.
        var isInner = rects.Count > 0 && random.Next(3) > 0;
        var parent = isInner ? rects[random.Next(rects.Count)].Transform : canvas.Transform;
        var rect = UiRect.Of(new SceneObject($"thing {rects.Count}", parent));
        rect.PlaceAt(Vector2.Zero, NextPoint(isInner ? 200f : 1500f), NextPoint(500f));
        rects.Add(rect);
        // Masks, groups and canvases get one number each, while images take 4 to 6 and labels 7 to
        // 9, so most elements draw something themselves.
        switch (random.Next(10))
        {
            case 0:
                rect.Owner.AddComponent<RectMask>();
                break;
            case 1:
                rect.Owner.AddComponent<CanvasGroup>().Alpha = 0.7f;
                break;
            case 2:
                rect.Owner.AddComponent<Canvas>();
                break;
            case 3:
                rect.Owner.AddComponent<PanelShape>().Cuts = new Vector4(40f);
                rect.Owner.AddComponent<ShapeMask>().ShowsShape = random.Next(2) == 0;
                break;
            case < 7:
                rect.Owner.AddComponent<Image>().Sprite = sprites[random.Next(sprites.Length)];
                break;
            default:
                (rect.Owner.AddComponent<Label>().Text, rect.GetComponent<Label>()!.FontSize) = ("舰队 fleet", 70f);
                break;
        }
    }

    private Vector2 NextPoint(float max) => new(random.NextSingle() * max, random.NextSingle() * max);

    /// <summary>
    /// The fixed alpha lets what lies below show through, so a wrong drawing order changes the
    /// picture too.
    /// </summary>
    private Color NextColor() => new(random.NextSingle(), random.NextSingle(), random.NextSingle(), 0.7f);

    private static Sprite CreateSprite(int number)
    {
        var texture = new Texture(4, 4, $"sprite {number}");
        // Sprite 0 has white pixels at 0, 3, 6 and so on, sprite 1 at 1, 4, 7; the rest are
        // transparent. Exchanging the two is therefore visible.
        texture.Write(Enumerable.Range(0, 16).Select(i => i % 3 == number ? Color32.White : default).ToArray());
        return new Sprite(texture);
    }
}
