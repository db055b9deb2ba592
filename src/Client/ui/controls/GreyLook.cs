using FleetEngine;

namespace FleetClient;

/// <summary>Switches a graphic to greyscale and back.</summary>
internal static class GreyLook
{
    /// <summary>Creates a new material for each graphic, so don't call it often.</summary>
    public static void Set(Graphic graphic, bool grey)
    {
        graphic.Material = grey
            ? new Material(Shader.Find("UI/ImageGrey"))
            : graphic.GetComponent<TextOutlineCus>()?.Look;
        graphic.MarkVerticesDirty();
    }
}
