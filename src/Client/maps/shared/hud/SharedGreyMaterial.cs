using FleetEngine;

namespace FleetClient;

internal static class SharedGreyMaterial
{
    private static Material? material;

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
            material = material?.Shader == image.Material.Shader ? material : image.Material;
            image.Material = material;
        }
    }
}
