using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Frosted-glass image: combines its own sprite with a blurred texture behind it.</summary>
[Scripted]
public sealed class BlurImage : ImageCus, IFrameUpdate
{
    private const float Tolerance = 0.0001f;

    private static readonly PropertyId blurTexId = PropertyId.FromName("_BlurTex");
    private static readonly PropertyId cropRegionId = PropertyId.FromName("_CropRegion");

    private readonly SyncedProperty vibrancyValue = new("_Vibrancy", 1f);
    private readonly SyncedProperty brightnessValue = new("_Brightness", 0f);
    private readonly SyncedProperty flattenValue = new("_Flatten", 0.1f);
    private Material? imgMaterial;

    /// <summary>Colour saturation of the blurred background.</summary>
    [Authored]
    public float vibrancy
    {
        get => vibrancyValue.Value;
        set => vibrancyValue.Value = value;
    }

    [Authored]
    public float brightness
    {
        get => brightnessValue.Value;
        set => brightnessValue.Value = value;
    }

    /// <summary>Reduces the contrast of the background towards grey.</summary>
    [Authored]
    public float flatten
    {
        get => flattenValue.Value;
        set => flattenValue.Value = value;
    }

    /// <summary>Opacity of the sprite over the background.</summary>
    [Authored]
    public float spriteBlending
    {
        get;
        set => Change(ref field, value);
    } = 0.65f;

    /// <summary>Material of this image only, so that other images can have different settings.</summary>
    public Material ImgMaterial => imgMaterial ??= new Material(Shader.Find("UI/BlurImage"));

    /// <summary>Sets the blurred background, a texture of the whole screen.</summary>
    public void SetMaterialTex(Texture tex)
    {
        ImgMaterial.SetTexture(blurTexId, tex);
        ImgMaterial.SetVector(cropRegionId, new Vector4(0f, 0f, 1f, 1f));
        MarkMaterialDirty();
    }

    /// <summary>Synchronises the properties with the material, whichever has changed.</summary>
    public void FrameUpdate()
    {
        if (vibrancyValue.Sync(Material, ImgMaterial) | brightnessValue.Sync(Material, ImgMaterial)
            | flattenValue.Sync(Material, ImgMaterial))
        {
            MarkMaterialDirty();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Material = ImgMaterial;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Canvas?.ExtraChannels |= CanvasChannels.Uv1;
    }

    protected override void FillMesh(UiMesh mesh)
    {
        base.FillMesh(mesh);
        foreach (ref var vertex in mesh.Vertices)
        {
            vertex.Uv1 = new Vector4(spriteBlending, 0f, 0f, 0f);
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DestroyNow(imgMaterial);
    }

    /// <summary>Material property that can be changed either here or in the material.</summary>
    private sealed class SyncedProperty(string name, float initialValue)
    {
        private readonly PropertyId propertyId = PropertyId.FromName(name);
        private float previous = initialValue;

        public float Value { get; set; } = initialValue;

        /// <summary>Copies the value in the direction in which it has changed.</summary>
        /// <returns>True if the image's own material was changed.</returns>
        public bool Sync(Material currentMaterial, Material ownMaterial)
        {
            var isWritten = false;
            if (currentMaterial.GetFloat(propertyId) is var materialValue && MathF.Abs(materialValue - Value) > Tolerance)
            {
                isWritten = MathF.Abs(Value - previous) > Tolerance;
                if (isWritten)
                {
                    ownMaterial.SetFloat(propertyId, Value);
                }
                else
                {
                    Value = materialValue;
                }
            }

            previous = Value;
            return isWritten;
        }
    }
}
