using System.Collections;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows a blurred screenshot as the background of a panel. Costs nothing after the screenshot has been taken.
/// </summary>
[Scripted]
public sealed partial class StaticBluredScreen : RawImage, IBackdrop
{
    private Camera? camera;
    private RenderTexture? screenshot;
    private Vector2 screenSize = Vector2.One;

    /// <summary>Previous screenshot, shown until the new one is ready.</summary>
    private RenderTexture? previousScreenshot;
    private CommandList? commands;

    /// <summary>Blur radius of each pass, 0 to 4.</summary>
    [Authored]
    public float blur
    {
        get;
        set => field = Math.Clamp(value, 0f, 4f);
    } = 1f;

    /// <summary>Has no effect: the blur depends only on the effect material.</summary>
    [Authored]
    public BlurMode m_BlurMode { get; set; }

    [Authored]
    public DesamplingRate m_DesamplingRate { get; set; }

    /// <summary>Factor by which the intermediate textures are smaller than the screen. Higher values are faster.</summary>
    [Authored]
    public DesamplingRate m_ReductionRate { get; set; }

    [Authored]
    public TextureFilter m_FilterMode { get; set; } = TextureFilter.Point;

    /// <summary>Material that blurs the screenshot. Null shows it without a blur.</summary>
    [Authored]
    public Material? m_EffectMaterial { get; set; }

    [Authored]
    public int m_Iterations { get; set; } = 1;

    /// <summary>True to adapt to the screen size with each screenshot.</summary>
    [Authored]
    public bool m_KeepCanvasSize { get; set; } = true;

    public Material? effectMaterial => m_EffectMaterial;

    public RenderTexture? capturedTexture => screenshot;

    /// <summary>Captures the current frame and shows it from the end of the frame.</summary>
    public void Capture()
    {
        camera = FindCamera();
        if (camera is null)
        {
            return;
        }

        // Store the size, because the window can be resized while the screenshot is shown.
        (screenSize, CoversArea) = (new Vector2(camera.PixelWidth, camera.PixelHeight), true);
        PrepareTexture();
        if (commands is null)
        {
            commands = CreateCommands();
            camera.AddCommands(commands);
        }

        ScreenOptions.ForceDraw();
        if (Canvas?.Root is { } canvas)
        {
            canvas.StartRoutine(ShowAtEndOfFrame());
            if (m_KeepCanvasSize)
            {
                UiRect.SetSize(canvas.UiRect.Size);
            }
        }
    }

    /// <summary>Releases the texture with the screenshot.</summary>
    public void Release() => Release(releaseRT: true);

    /// <summary>
    /// Screen size when the screenshot was taken. Can't be read from the texture, whose sides are powers of two.
    /// </summary>
    protected override Vector2 PictureSize => screenSize;

    protected override void FillMesh(UiMesh mesh)
    {
        if (Picture is not null && Color.A >= 1f / 255f)
        {
            base.FillMesh(mesh);
        }
    }

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    /// <summary>Returns the screen size, or that size divided by the rate and rounded to powers of two.</summary>
    internal Vector2 GetDesamplingSize(DesamplingRate rate)
    {
        var (width, height) = (camera!.PixelWidth, camera.PixelHeight);
        return rate == DesamplingRate.None
            ? new Vector2(width, height)
            : new Vector2(NearestPowerOfTwo(width / (int)rate), NearestPowerOfTwo(height / (int)rate));
    }

    private Camera? FindCamera() => Canvas?.Camera ?? Camera.Main;

    private void PrepareTexture()
    {
        var size = GetDesamplingSize(m_DesamplingRate);
        if (Exists(screenshot) && (screenshot.Width, screenshot.Height) != ((int)size.X, (int)size.Y))
        {
            Destroy(previousScreenshot);
            (previousScreenshot, screenshot) = (screenshot, null);
        }

        screenshot ??= new RenderTexture((int)size.X, (int)size.Y, name: BufferName)
        {
            Filter = m_FilterMode,
            Wrap = TextureWrap.Clamp,
        };
    }

    private IEnumerator ShowAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        if (Exists(this))
        {
            Release(releaseRT: false);
            Picture = screenshot;
        }
    }

    private void Release(bool releaseRT)
    {
        if (releaseRT)
        {
            Picture = null;
            Destroy(screenshot);
            screenshot = null;
        }

        camera?.RemoveCommands(commands);
        commands = null;
        Destroy(previousScreenshot);
        previousScreenshot = null;
    }

    private static int NearestPowerOfTwo(int value)
    {
        var nextPower = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(value, 1));
        return nextPower - value <= value - nextPower / 2 ? nextPower : nextPower / 2;
    }
}
