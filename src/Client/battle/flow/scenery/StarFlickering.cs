using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moving layer of stars that flickers, as a second texture moves over it.</summary>
public sealed class StarFlickering : Component, IFrameUpdate
{
    private static readonly PropertyId mainTextureId = PropertyId.FromName("_MainTex");
    private static readonly PropertyId flickerTextureId = PropertyId.FromName("_FlickerTex");
    private static readonly PropertyId isFlickeringId = PropertyId.FromName("_isFlickering");

    [Authored]
    public Renderer? renderer { get; set; }

    /// <summary>Scroll speed of the stars, in texture widths per second.</summary>
    [Authored]
    public Vector2 scrollSpeed { get; set; }

    /// <summary>Scroll speed of the second texture, in texture widths per second.</summary>
    [Authored]
    public Vector2 flickerSpeed { get; set; }

    [Authored]
    public Vector2 offset { get; set; }

    [Authored]
    public Vector2 flickerOffset { get; set; }

    [Authored]
    public bool enableFlickering { get; set; }

    public void FrameUpdate()
    {
        offset = ScrollingTextureOffset.Advance(offset, scrollSpeed, Clock.Delta);
        flickerOffset = ScrollingTextureOffset.Advance(flickerOffset, flickerSpeed, Clock.Delta);
        if (renderer?.Material is { } material)
        {
            material.SetTextureOffset(mainTextureId, offset);
            material.SetTextureOffset(flickerTextureId, flickerOffset);
            material.SetFloat(isFlickeringId, enableFlickering ? 1f : 0f);
        }
    }
}
