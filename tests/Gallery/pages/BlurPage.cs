/*
 * Shows one camera image in three panes: through frosted glass, as a blurred copy and as a grey
 * copy. Open builds the scene and the panes, then hands the panes and the glass material to
 * ScreenBlur on the camera. For each rendered image ScreenBlur refills two lasting textures and
 * passes them on, so its Blurred and Grey panes must be set before the first image arrives.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Post-processing of the camera image: frosted glass in front of it, and blurred and greyscale copies.</summary>
internal sealed class BlurPage : GalleryPage
{
    public override string Title => "Blurs";

    public override int Order => 16;

    public override void Open(SceneObject root)
    {
        var camera = SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        for (var i = 0; i < 5; i++)
        {
            // Five ships 52 units apart, centred on x = 0 from -104 to 104. The remainder is taken
            // first, so the height alternates between -8 and 8.
            var position = new Vector3(i * 52 - 104, i % 2 * 16 - 8, 20);
            Ships.Add(root.Transform, new HullRecipe(), i % 2 == 0 ? Ships.Own : Ships.Enemy, position, 40 + i * 50);
        }

        var canvas = UiKit.Canvas("Panes", root.Transform);
        canvas.ExtraChannels = CanvasChannels.Uv1;
        var blur = camera.Owner.AddComponent<ScreenBlur>();
        blur.Glass = new Material(Shader.Find("UI/BlurImage"));
        var pane = AddPane(canvas, 0, "Frosted glass");
        // The pane and the effect hold the same material, so the texture that OnRenderImage sets
        // on it shows up in the pane.
        pane.Material = blur.Glass;
        (blur.Blurred, blur.Grey) = (AddPane(canvas, 1, "Blurred copy"), AddPane(canvas, 2, "Grey copy"));
        // The effect delivers this copy in colour, and the pane's material turns it grey.
        blur.Grey.Material = new Material(Shader.Find("UI/ImageGrey"));
    }

    private static RawImage AddPane(Canvas canvas, int column, string title)
    {
        var pane = new SceneObject(title, canvas.Transform).AddComponent<RawImage>();
        // Columns 0, 1 and 2 are centred at -660, 0 and 660, which leaves 60 units between panes
        // 600 wide.
        pane.UiRect.PlaceAt(new Vector2(0.5f, 0.5f), new Vector2((column - 1) * 660f, 0f), new Vector2(600f, 338f));
        var frame = new SceneObject("Frame", pane.Transform).AddComponent<PanelShape>();
        frame.UiRect.Fill();
        (frame.Color, frame.Border) = (Color.Clear, UiTheme.Border);
        var label = UiKit.Text(canvas, title, UiTheme.BodySize);
        label.UiRect.PlaceAt(new Vector2(0.5f, 0.5f), new Vector2((column - 1) * 660f, -210f), new Vector2(600f, 60f));
        return pane;
    }

    /// <summary>Blurs the camera image by scaling it down and up again in steps.</summary>
    private sealed class ScreenBlur : Component, IImageEffect
    {
        /// <summary>
        /// Sizes of the steps as right shifts of the source size. A 1920 x 1080 image goes through
        /// 480 x 270, 240 x 135 and 480 x 270, and then into the 960 x 540 result.
        /// </summary>
        private static readonly int[] downscaleShifts = [2, 3, 2];

        private readonly Material material = new(Shader.Find("Hidden/PyramidBlur"));
        private RenderTexture? blurred;
        private RenderTexture? copy;

        public Material? Glass { get; set; }

        public RawImage? Blurred { get; set; }

        public RawImage? Grey { get; set; }

        public void OnRenderImage(RenderTexture source, RenderTexture? destination)
        {
            // Both textures are taken on the first image and held until OnDestroyed, because the
            // panes go on showing them after this method returns.
            blurred ??= RenderTexture.GetTemporary(source.Width / 2, source.Height / 2);
            copy ??= RenderTexture.GetTemporary(source.Width / 2, source.Height / 2);
            Graphics.Copy(source, copy);

            Texture currentTexture = source;
            foreach (var shift in downscaleShifts)
            {
                var nextTexture = RenderTexture.GetTemporary(source.Width >> shift, source.Height >> shift);
                // The first step reads the full image and uses pass 1, while later steps use pass
                // 0.
                Graphics.Copy(currentTexture, nextTexture, material, currentTexture == source ? 1 : 0);
                // Each step's input is given back as soon as it has been read. The source belongs
                // to the caller, so null is passed in its place.
                RenderTexture.Release(currentTexture == source ? null : (RenderTexture)currentTexture);
                currentTexture = nextTexture;
            }

            Graphics.Copy(currentTexture, blurred, material);
            RenderTexture.Release((RenderTexture)currentTexture);
            Glass?.SetTexture("_BlurTex", blurred);
            Blurred!.Picture = blurred;
            Grey!.Picture = copy;
        }

        protected override void OnDestroyed()
        {
            RenderTexture.Release(blurred);
            RenderTexture.Release(copy);
        }
    }
}
