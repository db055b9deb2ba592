using FleetEngine;

namespace FleetClient;

internal static class SharedGreyMaterial
{
    private static Material? look;

    /// <summary>Takes the picture's colours away or gives them back. All that are grey on a map are drawn together.</summary>
    public static void ShowGrey(this ImageCus? image, bool isGrey)
    {
        if (image is null || image.IsGrey == isGrey)
        {
            return;
        }

        image.SetGrey(isGrey);
        if (isGrey)
        {
            look = look?.Shader == image.Material.Shader ? look : image.Material;
            image.Material = look;
        }
    }
}
