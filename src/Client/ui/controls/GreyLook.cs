using FleetEngine;

namespace FleetClient;

/// <summary>Switches a graphic to greyscale and back.</summary>
internal static class GreyLook
{
    /// <summary>Switches greyscale on or off. Creates a new material each time, so don't call it often.</summary>
    public static void Set(Graphic graphic, bool grey)
    {
        graphic.Material = grey
            ? new Material(Shader.Find("UI/ImageGrey"))
            : graphic.GetComponent<TextOutlineCus>()?.Look;
        graphic.MarkVerticesDirty();
    }
}
