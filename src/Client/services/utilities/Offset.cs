using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Scrolls the texture of its object without changing the shared material.</summary>
public sealed class Offset : Component, IFrameUpdate
{
    private static readonly PropertyBlock materialPropertyBlock = new();
    private static readonly PropertyId texture = PropertyId.FromName("_MainTex");
    private static readonly PropertyId scaleAndOffset = PropertyId.FromName("_MainTex_ST");

    private Renderer? renderer;

    /// <summary>Horizontal speed in texture widths per second.</summary>
    [Authored]
    public float OffsetX { get; set; }

    /// <summary>Vertical speed in texture heights per second.</summary>
    [Authored]
    public float OffsetY { get; set; }

    protected override void OnStarted()
    {
        renderer = GetComponent<Renderer>();
        Enabled = renderer is not null;
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (!Exists(renderer) || renderer.SharedMaterial is not { } material)
        {
            return;
        }

        renderer.GetPropertyBlock(materialPropertyBlock);
        materialPropertyBlock.SetVector(
            scaleAndOffset, new Vector4(material.GetTextureScale(texture), GetWrappedOffset(OffsetX), GetWrappedOffset(OffsetY)));
        renderer.SetPropertyBlock(materialPropertyBlock);
    }

    /// <summary>Wraps the UV offset to less than 1: large values lose float precision after days.</summary>
    private static float GetWrappedOffset(float speed) => (float)(Clock.Now * speed % 1);
}
