/*
 * Shrinks the camera image, blurs it in alternating directions and hands the result to rawImage,
 * all within one OnRenderImage call. The caller sets rawImage first and then calls ChangeEnabled.
 * After delivery the component disables itself, and OnDisabled drops the material and the image
 * reference, so rawImage must be set again before each further picture.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Takes a blurred image of its camera's output each time it is enabled.</summary>
[Scripted]
public sealed class RapidBlurEffect : Component, IImageEffect
{
    private static readonly PropertyId spreadId = "_DownSampleValue";

    private enum Pass
    {
        Shrink,
        BlurUpwards,
        BlurSideways,
    }

    [Authored]
    public Shader? CurShader;

    /// <summary>Number of times the size of the image is halved. Higher values are blurrier.</summary>
    [Authored]
    public int DownSampleNum = 2;

    [Authored]
    public float BlurSpreadSize = 3f;

    [Authored]
    public int BlurIterations = 3;

    private Material? curMaterial;

    /// <summary>Image that shows the blurred picture and owns its texture from then on.</summary>
    public RawImageCus? rawImage { get; set; }

    public void ChangeEnabled() => Enabled = true;

    public void OnRenderImage(RenderTexture source, RenderTexture? destination)
    {
        if (!Exists(rawImage) || !Exists(CurShader))
        {
            return;
        }

        var material = curMaterial ??= new Material(CurShader);
        // With 2 halvings the scale is 1/4, so a spread size of 3 becomes 0.75, and three
        // iterations use 0.75, 1.75 and 2.75.
        var scale = 1f / (1 << DownSampleNum);
        source.Filter = TextureFilter.Bilinear;
        var blurredImage = RunPass(null, Pass.Shrink, BlurSpreadSize * scale);
        for (var i = 0; i < BlurIterations; i++)
        {
            blurredImage = RunPass(blurredImage, Pass.BlurUpwards, BlurSpreadSize * scale + i);
            blurredImage = RunPass(blurredImage, Pass.BlurSideways, BlurSpreadSize * scale + i);
        }

        rawImage.Picture = blurredImage;
        rawImage.Enabled = true;
        rawImage.Transform.Parent?.Owner.Active = true;
        Enabled = false;

        RenderTexture RunPass(RenderTexture? input, Pass pass, float spread)
        {
            material.SetFloat(spreadId, spread);
            var output = RenderTexture.GetTemporary(
                source.Width >> DownSampleNum, source.Height >> DownSampleNum, format: source.Format);
            Graphics.Copy(input ?? source, output, material, (int)pass);
            // Each pass releases its input, so only the last texture survives. The first pass gets
            // null, which keeps the camera's source from being released here.
            RenderTexture.Release(input);
            return output;
        }
    }

    protected override void OnDisabled()
    {
        DestroyNow(curMaterial);
        (curMaterial, rawImage) = (null, null);
    }
}
