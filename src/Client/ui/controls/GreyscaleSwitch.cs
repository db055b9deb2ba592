using FleetEngine;

namespace FleetClient;

/// <summary>Switches a graphic to greyscale and back.</summary>
internal static class GreyscaleSwitch
{
    /// <summary>Switches greyscale on or off. Creates a new material each time, so don't call it often.</summary>
    public static void SetGreyscale(Graphic graphic, bool isGrey)
    {
        graphic.Material = isGrey
            ? new Material(Shader.Find("UI/ImageGrey"))
            : graphic.GetComponent<TextOutlineCus>()?.ActiveMaterial;
        graphic.MarkVerticesDirty();
    }
}
