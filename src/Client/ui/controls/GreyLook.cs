using FleetEngine;

namespace FleetClient;

/// <summary>Takes a graphic's colours away, and gives them back.</summary>
internal static class GreyLook
{
    /// <summary>Each graphic gets a material of its own, so switch rarely.</summary>
    public static void Set(Graphic graphic, bool grey)
    {
        graphic.Material = grey
            ? new Material(Shader.Find("UI/ImageGrey"))
            : graphic.GetComponent<TextOutlineCus>()?.Look;
        graphic.MarkVerticesDirty();
    }
}
