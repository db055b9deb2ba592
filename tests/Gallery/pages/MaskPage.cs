/*
 * Builds a gallery page for comparing masks, partly filled images and text effects by eye. Open
 * creates one panel and hands it to the helpers, which place their samples at fixed offsets from
 * its top left corner. One generated stripe sprite serves both the mask samples and the fill
 * samples. The last text uses OutlinedText, which sets up its material when created and widens the
 * letter quads when it is given the text's mesh.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>UI masks, canvas groups, nested canvases, and outlines and shadows of texts.</summary>
internal sealed class MaskPage : UiPage
{
    public override string Title => "UI: masks and effects";

    public override int Order => 13;

    protected override void Open(Canvas canvas)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.Fill(60f, 60f, 60f, 60f);

        var stripes = new Sprite(new Texture(CreateStripes(), "Stripes"));
        AddShape(panel, 60f, stripes, isMasked: false, "No mask");
        AddShape(panel, 450f, stripes, isMasked: true, "Shape mask");
        AddRectMask(panel, 840f, stripes);
        AddFilledImages(panel, stripes);
        AddTitle(panel, "Filled by a third", 1220f);
        AddTextEffects(panel);
    }

    private static void AddShape(Component parent, float x, Sprite sprite, bool isMasked, string title)
    {
        var shape = new SceneObject("Shape", parent.Transform).AddComponent<PanelShape>();
        shape.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(x, -110f), new Vector2(330f));
        (shape.Color, shape.Border, shape.Cuts) = (UiTheme.Inset, UiTheme.Accent, new Vector4(100f));
        if (isMasked)
        {
            shape.Owner.AddComponent<ShapeMask>();
        }

        // The mask clips images that are larger than itself.
        var margin = isMasked ? -40f : 60f;
        var image = new SceneObject("Image", shape.Transform).AddComponent<Image>();
        // A margin of -40 makes the image 330 + 2 × 40 = 410 wide; 60 leaves it 210 wide, well
        // inside the unmasked shape.
        image.UiRect.Fill(margin, margin, margin, margin);
        image.Sprite = sprite;
        AddTitle(parent, title, x);
    }

    private static void AddRectMask(Component parent, float x, Sprite sprite)
    {
        var window = new SceneObject("Window", parent.Transform).AddComponent<RectMask>();
        UiRect.Of(window).PlaceAt(new Vector2(0f, 1f), new Vector2(x, -110f), new Vector2(330f));
        var image = new SceneObject("Image", window.Transform).AddComponent<Image>();
        image.UiRect.SizeDelta = new Vector2(330f);
        // Turned by 30 degrees, the square spans 330 × (cos 30° + sin 30°) ≈ 451, so its corners
        // reach about 60 beyond each side of the window.
        image.Transform.LocalEuler = new Vector3(0f, 0f, 30f);
        image.Sprite = sprite;
        AddTitle(parent, "Rectangular mask", x);
    }

    private static void AddFilledImages(Component parent, Sprite sprite)
    {
        var position = new Vector2(1220f, -110f);
        foreach (var kind in Enum.GetValues<FillKind>())
        {
            // The origin picks the row and the numeric value of the kind picks the column. Steps
            // of 136 leave gaps of 10 between images 126 wide. A jump in the FillKind values would
            // leave a hole in the layout.
            for (var origin = 0; origin < 2; origin++)
            {
                var image = new SceneObject($"{kind}", parent.Transform).AddComponent<Image>();
                var offset = new Vector2((int)kind * 136f, origin * -170f);
                image.UiRect.PlaceAt(new Vector2(0f, 1f), position + offset, new Vector2(126f));
                (image.Sprite, image.Kind, image.FillKind) = (sprite, ImageKind.Filled, kind);
                (image.FillOrigin, image.FillAmount) = (origin, 0.33f);
            }
        }
    }

    private static void AddTextEffects(Component parent)
    {
        var x = 60f;
        // The effect is known only as a Type here, so it is added by type and then looked up by
        // class to set its values. Lookups that find nothing are skipped. The texts start at x =
        // 60, 660 and 1260.
        foreach (var effect in (ReadOnlySpan<Type>)[typeof(Shadow), typeof(Outline), typeof(SoftShadow)])
        {
            var text = UiKit.Text(parent, $"{effect.Name} 舰队", 64f);
            text.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(x, -590f), new Vector2(620f, 110f));
            text.Owner.AddComponent(effect);
            if (text.GetComponent<Shadow>() is { } shadow)
            {
                (shadow.Color, shadow.Offset) = (UiTheme.Border, new Vector2(6f, -6f));
            }

            if (text.GetComponent<Outline>() is { } outline)
            {
                (outline.Color, outline.Width) = (UiTheme.Enemy, 4f);
            }

            if (text.GetComponent<SoftShadow>() is { } glow)
            {
                (glow.Color, glow.Offset) = (UiTheme.Accent, default);
            }

            x += 600f;
        }

        var outlinedText = UiKit.Text(parent, "Drawn edge 描边", 80f);
        outlinedText.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(60f, -790f), new Vector2(900f, 110f));
        // Comes after the text is placed under the panel, because OnCreated needs both the text's
        // Graphic and its Canvas.
        outlinedText.Owner.AddComponent<OutlinedText>();
        AddAnimatedImage(parent, new Vector2(900f, -790f));
    }

    /// <summary>Adds an animated emoji: an image with four frames, as used in chat texts.</summary>
    private static void AddAnimatedImage(Component parent, Vector2 position)
    {
        const int FrameCount = 4;
        var picture = new Picture(32 * FrameCount, 32);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var (x, y) = (i % picture.Width, i / picture.Width);
            // x % 32 is the column within a frame, and 15.5 is the middle of pixels 0 to 31, so
            // each dot is centred in its frame.
            var distance = Vector2.Distance(new Vector2(x % 32, y), new Vector2(15.5f));
            // x / 32 is an integer division that gives the frame, 0 to 3. The dots are opaque up
            // to a distance of 5, 8, 11 and 14, and fade out over one more pixel for a smooth
            // edge. The largest radius, 15, still fits into the frame.
            picture.Pixels[i] = UiTheme.Warning with { A = Maths.Clamp01(6f + x / 32 * 3f - distance) };
        }

        var image = new SceneObject("Emoji", parent.Transform).AddComponent<Image>();
        image.UiRect.PlaceAt(new Vector2(0f, 1f), position, new Vector2(100f));
        // The sprite covers only the first frame; the frame count and speed go to the material.
        image.Sprite = new Sprite(new Texture(picture, "Emoji"), new PixelArea(0, 0, 32, 32));
        image.Material = new Material(Shader.Find("Hidden/UI/Emoji"));
        image.Material.EnableKeyword("EMOJI_ANIMATION");
        image.Material.SetFloat("_CellAmount", FrameCount);
        image.Material.SetFloat("_Speed", 6f);
    }

    private static void AddTitle(Component parent, string text, float x)
    {
        var title = UiKit.Text(parent, text, UiTheme.SmallSize);
        title.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(x, -50f), new Vector2(400f, 40f));
    }

    private static Picture CreateStripes()
    {
        var picture = new Picture(64, 64);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var (x, y) = (i % 64, i / 64);
            // Pixels with equal x + y share a colour, which gives diagonal bands. For x = 5 and y
            // = 6, 11 / 8 is 1, an odd number, so the pixel gets the warning colour.
            Color color = (x + y) / 8 % 2 == 0 ? UiTheme.Accent : UiTheme.Warning;
            // The blend grows from 0.3 in row 0 to 0.3 + 63 / 90 = 1 in row 63.
            picture.Pixels[i] = Color.Lerp(UiTheme.Space, color, 0.3f + y / 90f);
        }

        return picture;
    }

    /// <summary>Enlarges the quad of each letter, to make room for the outline that the shader draws.</summary>
    private sealed class OutlinedText : Component, IMeshModifier
    {
        /// <summary>
        /// Sets both the growth of the quads and the outline width in the shader, so that the two
        /// stay equal.
        /// </summary>
        private const float Width = 6f;

        public void ModifyMesh(UiMesh mesh)
        {
            // Takes four vertices per letter and skips an incomplete group at the end.
            for (var i = 0; i + 3 < mesh.Count; i += 4)
            {
                var quad = mesh.Vertices.Slice(i, 4);
                // Corners 0 and 2 are taken as opposite ones. Their values are copied before the
                // loop below, which changes Uv0 of these same vertices.
                Vector4 min = quad[0].Uv0, max = quad[2].Uv0;
                var size = quad[2].Position - quad[0].Position;
                // Converts the margin to texture units: a quad 30 wide that covers 0.1 of the
                // texture gets 0.1 / 30 × 6 = 0.02. A quad without width gets zero, which avoids a
                // division by zero.
                var uvMargin = size.X > 0f ? (max - min) / new Vector4(size.X, size.Y, 1f, 1f) * Width : default;
                foreach (ref var vertex in quad)
                {
                    // The texture coordinates tell on which side of the letter the vertex lies.
                    // Position and Uv0 then move outwards in proportion, so the letter itself
                    // keeps its size. Uv1 and Uv2 keep the old bounds, which Uv0 now exceeds.
                    var direction = new Vector2(vertex.Uv0.X > min.X ? 1f : -1f, vertex.Uv0.Y > min.Y ? 1f : -1f);
                    vertex.Position += new Vector3(direction * Width, 0f);
                    vertex.Uv0 += new Vector4(direction.X * uvMargin.X, direction.Y * uvMargin.Y, 0f, 0f);
                    (vertex.Uv1, vertex.Uv2) = (min, max);
                }
            }
        }

        protected override void OnCreated()
        {
            var material = new Material(Shader.Find("UI/TextOutline"));
            material.SetFloat("_OutlineWidth", Width);
            material.SetColor("_OutlineColor", UiTheme.Enemy);
            GetComponent<Graphic>()!.Material = material;
            // ModifyMesh stores the letter bounds in Uv1 and Uv2, so the canvas has to supply the
            // extra channels. This changes the setting for the whole canvas.
            GetComponent<Graphic>()!.Canvas!.ExtraChannels = CanvasChannels.All;
        }
    }
}
