namespace FleetEngine;

/// <summary>Positions of materials in the drawing order. From 2500 on, items are sorted from back to front.</summary>
public static class RenderQueue
{
    public const int Background = 1000;
    public const int Geometry = 2000;
    public const int Transparent = 3000;
    public const int Overlay = 4000;

    internal const int FirstTransparent = 2500;
}
