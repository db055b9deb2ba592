/*
 * Grows a tree of UI objects under a given canvas and changes it at random, to exercise the
 * updating of canvases. The constructor fills the list of things; Change then picks things from
 * it, alters them and refills it, while MakeAnew makes the canvases rebuild without altering the
 * tree. All choices come from one seeded Random, so a seed repeats its run only if the calls and
 * the draws within them keep their order.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Random tree of nested images, texts, masks, groups and canvases, with random changes.</summary>
internal sealed class ChangingThings
{
    private const int Count = 60;

    private readonly Sprite[] sprites = [.. Enumerable.Range(0, 2).Select(static i => NewSprite(i))];
    private readonly List<UiRect> things = [];
    private readonly Canvas canvas;
    private readonly Random random;

    public ChangingThings(Canvas canvas, int seed)
    {
        (this.canvas, random) = (canvas, new Random(seed));
        while (things.Count < Count)
        {
            Add();
        }
    }

    /// <summary>Applies one to three random changes, mostly moves, and returns a description for the failure message.</summary>
    public string Change()
    {
        // One call in four may draw all 12 kinds; the others get Next(1), which is always 0, a
        // move. Join runs through the sequence once, and that is what applies the changes, in
        // order.
        var kinds = random.Next(4) == 0 ? 12 : 1;
        return string.Join(", ", Enumerable.Range(0, random.Next(1, 4)).Select(_ => Change(random.Next(kinds))));
    }

    /// <summary>Forces all canvases to rebuild, by changing their vertex channels.</summary>
    public void MakeAnew()
    {
        foreach (var each in canvas.Owner.GetComponentsInChildren<Canvas>(includeInactive: true))
        {
            // Flipping the bit makes the value differ from before at each call, where setting it
            // would change nothing the second time.
            each.ExtraChannels ^= CanvasChannels.Uv3;
        }
    }

    private string Change(int change)
    {
        // Things destroyed by earlier changes have to leave the list before one is picked. Only
        // one is added per change, so the list can stay below Count for a while.
        things.RemoveAll(static thing => !EngineObject.Exists(thing));
        if (things.Count < Count)
        {
            Add();
        }

        var thing = things[random.Next(things.Count)];
        var (graphic, group) = (thing.GetComponent<Graphic>(), thing.GetComponent<CanvasGroup>());
        // If a condition fails, for example a label change on an image, nothing happens, but the
        // description still lists the change.
        switch (change)
        {
            case 0:
                thing.AnchoredPosition += NextPoint(400f) - new Vector2(200f);
                break;
            case 1:
                thing.SizeDelta = NextPoint(400f);
                break;
            case 2:
                thing.Transform.LocalEuler = new Vector3(0f, 0f, random.Next(2) * 30f);
                break;
            case 3:
                thing.Owner.Active = !thing.Owner.Active;
                break;
            case 4:
                thing.Transform.SetAsLastSibling();
                break;
            // Stops at half of Count, so that the tree can't shrink away.
            case 5 when things.Count > Count / 2:
                EngineObject.Destroy(thing.Owner);
                break;
            case 6 when group is not null:
                group.Alpha = random.Next(3) / 2f;
                break;
            case 7 when thing.GetComponent<RectMask>() is { } mask:
                mask.Padding = new Vector4(random.Next(60));
                break;
            case 8 when graphic is not null:
                graphic.Enabled = !graphic.Enabled;
                break;
            case 9 when graphic is Image image:
                image.Sprite = sprites[random.Next(sprites.Length)];
                break;
            case 10 when graphic is Label label:
                label.Text = new string('舰', random.Next(6));
                break;
            case 11 when graphic is not null:
                (graphic.Tint, graphic.Color) = (NextColor(), NextColor());
                break;
        }

        return $"{change} {thing.Name}";
    }

    private void Add()
    {
        // The first thing goes directly onto the canvas, as there is no other to hold it; later
        // ones are nested two times out of three.
        var isInner = things.Count > 0 && random.Next(3) > 0;
        var outer = isInner ? things[random.Next(things.Count)].Transform : canvas.Transform;
        var thing = UiRect.Of(new SceneObject($"thing {things.Count}", outer));
        thing.PlaceAt(Vector2.Zero, NextPoint(isInner ? 200f : 1500f), NextPoint(500f));
        things.Add(thing);
        switch (random.Next(10))
        {
            case 0:
                thing.Owner.AddComponent<RectMask>();
                break;
            case 1:
                thing.Owner.AddComponent<CanvasGroup>().Alpha = 0.7f;
                break;
            case 2:
                thing.Owner.AddComponent<Canvas>();
                break;
            case 3:
                thing.Owner.AddComponent<PanelShape>().Cuts = new Vector4(40f);
                thing.Owner.AddComponent<ShapeMask>().ShowsShape = random.Next(2) == 0;
                break;
            case < 7:
                thing.Owner.AddComponent<Image>().Sprite = sprites[random.Next(sprites.Length)];
                break;
            // The left side is evaluated from left to right, so the label has been added by the
            // time GetComponent looks for it.
            default:
                (thing.Owner.AddComponent<Label>().Text, thing.GetComponent<Label>()!.FontSize) = ("舰队 fleet", 70f);
                break;
        }
    }

    private Vector2 NextPoint(float most) => new(random.NextSingle() * most, random.NextSingle() * most);

    private Color NextColor() => new(random.NextSingle(), random.NextSingle(), random.NextSingle(), 0.7f);

    private static Sprite NewSprite(int number)
    {
        var texture = new Texture(4, 4, $"sprite {number}");
        // The sprites have white pixels in different places: number 0 at 0, 3, 6 and so on, number
        // 1 at 1, 4, 7. A wrong sprite therefore shows in the picture.
        texture.Write(Enumerable.Range(0, 16).Select(i => i % 3 == number ? Color32.White : default).ToArray());
        return new Sprite(texture);
    }
}
