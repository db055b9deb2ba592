using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Blurs the image of the camera on its object, either continuously or once for a static background. Works by repeatedly
/// halving the image size and enlarging it again.
/// </summary>
[Scripted]
public class BlurEffectLayer : Component, IImageEffect
{
    private const float BaseHeight = 1080f;

    private static readonly PropertyId radiusId = "_Radius";
    private static readonly PropertyId cropRegionId = "_CropRegion";

    private enum Pass
    {
        Blur,
        TakePart,
    }

    /// <summary>True to blur every frame, false to take a single blurred image for <see cref="m_rawImage"/>.</summary>
    [Authored]
    public bool m_isRuntimeBlur;

    [Authored]
    public Camera? m_camera;

    [Authored]
    public RawImage? m_rawImage;

    /// <summary>Shader that blurs the image. Null disables the blur.</summary>
    [Authored]
    public Shader? m_efficientBlurShader;

    /// <summary>Number of blur passes, 0 to 8. Higher values are smoother and slower.</summary>
    [Authored]
    public int BlurIterations = 3;

    /// <summary>Blur radius. Doesn't affect the speed.</summary>
    [Authored]
    public float strength = 4f;

    /// <summary>Maximum number of times the size is halved. Lower values flicker less.</summary>
    [Authored]
    public int MaxDepth = 100;

    [Authored]
    public int downsample;

    private Material? blurMaterial;

    public RenderTexture? renderBuffer { get; private set; }

    /// <summary>True if the window was resized after the image was taken.</summary>
    public bool IsOutdated => renderBuffer is not null && Exists(m_camera)
        && (renderBuffer.Width, renderBuffer.Height)
            != (m_camera.PixelWidth >> downsample, m_camera.PixelHeight >> downsample);

    /// <summary>Called once, after the next image for <see cref="m_rawImage"/> was taken.</summary>
    public Action? completeAction { get; set; }

    /// <summary>Number of times the size of the result is halved.</summary>
    public int Downsample
    {
        get => downsample;
        set => downsample = Math.Max(0, value);
    }

    public Material BlurMaterial => blurMaterial ??= new Material(m_efficientBlurShader!);

    /// <summary>Takes a new image for <see cref="m_rawImage"/>.</summary>
    /// <param name="action">Called when the image is ready.</param>
    /// <param name="isClearBlur">True to hide the previous image in the meantime.</param>
    public void ResetMask(Action? action, bool isClearBlur)
    {
        if (Exists(m_rawImage) && isClearBlur)
        {
            m_rawImage.Color = m_rawImage.Color with { A = 0f };
        }

        completeAction = action;
        m_camera?.Enabled = true;
        Enabled = true;
    }

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public void ClearBlur()
    {
    }

    public void OnRenderImage(RenderTexture source, RenderTexture? destination)
    {
        RenderTexture.Release(renderBuffer);
        renderBuffer = null;
        if (!Exists(m_efficientBlurShader) || !Exists(m_camera))
        {
            return;
        }

        renderBuffer = RenderTexture.GetTemporary(
            m_camera.PixelWidth >> downsample, m_camera.PixelHeight >> downsample,
            format: TextureFormat.R11G11B10Float);
        renderBuffer.Name = $"{Owner.Name} Translucent Image Source";
        Blur(source, new Rect(0f, 0f, 1f, 1f), renderBuffer);
        Graphics.Copy(renderBuffer, destination);
        if (!m_isRuntimeBlur)
        {
            ShowOnce(renderBuffer);
        }
    }

    public void Blur(RenderTexture source, Rect sourceCropRegion, RenderTexture blurredTexture)
    {
        blurredTexture.Discard();
        var radius = ScaleWithResolution(
            strength, blurredTexture.Width * sourceCropRegion.Width, blurredTexture.Height * sourceCropRegion.Height);
        var currentTexture = CreateTempRenderTextureFrom(blurredTexture, BlurIterations > 0 ? 1 : 0);
        var originalFilter = source.Filter;
        source.Filter = TextureFilter.Bilinear;
        ConfigMaterial(radius, ToMinMaxVector(sourceCropRegion));
        Graphics.Copy(source, currentTexture, BlurMaterial, (int)Pass.TakePart);
        for (var depth = 2; depth <= BlurIterations; depth++)
        {
            BlurAtDepth(depth, blurredTexture, ref currentTexture);
        }

        for (var depth = BlurIterations - 1; depth >= 1; depth--)
        {
            BlurAtDepth(depth, blurredTexture, ref currentTexture);
        }

        Graphics.Copy(currentTexture, blurredTexture, BlurMaterial, (int)Pass.Blur);
        RenderTexture.Release(currentTexture);
        source.Filter = originalFilter;
    }

    /// <summary>Blurs into a smaller or larger texture, which replaces the previous one.</summary>
    protected virtual void BlurAtDepth(int depth, RenderTexture baseTexture, ref RenderTexture target)
    {
        var nextTexture = CreateTempRenderTextureFrom(baseTexture, Math.Min(depth, MaxDepth));
        Graphics.Copy(target, nextTexture, BlurMaterial, (int)Pass.Blur);
        RenderTexture.Release(target);
        target = nextTexture;
    }

    protected override void OnStarted()
    {
        if (!Exists(m_camera))
        {
            Enabled = false;
            EngineLog.Error("m_camera == null");
        }
        else if (!Exists(m_rawImage))
        {
            (m_camera.Enabled, Enabled) = (false, false);
            EngineLog.Error("m_rawImage == null");
        }
    }

    protected override void OnDestroyed()
    {
        DestroyNow(blurMaterial);
        RenderTexture.Release(renderBuffer);
        renderBuffer = null;
    }

    /// <summary>Scales a blur radius designed for a height of 1080 pixels to another image size.</summary>
    internal static float ScaleWithResolution(float baseRadius, float width, float height) =>
        baseRadius * Math.Clamp(MathF.Min(width, height) / BaseHeight, 0.5f, 2f);

    private static RenderTexture CreateTempRenderTextureFrom(RenderTexture source, int downsampleFactor) =>
        RenderTexture.GetTemporary(source.Width >> downsampleFactor, source.Height >> downsampleFactor, format: source.Format);

    private static Vector4 ToMinMaxVector(Rect area) => new(area.X, area.Y, area.Max.X, area.Max.Y);

    private void ConfigMaterial(float radius, Vector4 cropRegion)
    {
        BlurMaterial.SetFloat(radiusId, radius);
        BlurMaterial.SetVector(cropRegionId, cropRegion);
    }

    private void ShowOnce(RenderTexture blurredImage)
    {
        if (Exists(m_rawImage))
        {
            (m_rawImage.Picture, m_rawImage.Color) = (blurredImage, m_rawImage.Color with { A = 1f });
        }

        m_camera!.Enabled = false;
        var callback = completeAction;
        completeAction = null;
        callback?.Invoke();
        Enabled = false;
    }
}
