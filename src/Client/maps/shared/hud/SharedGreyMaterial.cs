using FleetEngine;

namespace FleetClient;

internal static class SharedGreyMaterial
{
    private static Material? look;

    /// <summary>
    /// Shows an image in grey or in colour. All grey images share one material, so that they can be drawn in one batch.
    /// </summary>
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
