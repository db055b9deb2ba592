using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moving layer of stars with a repeating texture.</summary>
public sealed class LoopingSprite : Component, IFrameUpdate
{
    private static readonly PropertyId mainTextureId = PropertyId.FromName("_MainTex");

    [Authored]
    public Renderer? renderer { get; set; }

    /// <summary>Scroll speed, in texture widths per second.</summary>
    [Authored]
    public Vector2 scrollSpeed { get; set; }

    [Authored]
    public Vector2 offset { get; set; }

    public void FrameUpdate()
    {
        offset = ScrollingTextureOffset.Advance(offset, scrollSpeed, Clock.Delta);
        renderer?.Material?.SetTextureOffset(mainTextureId, offset);
    }
}
