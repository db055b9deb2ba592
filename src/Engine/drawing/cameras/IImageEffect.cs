namespace FleetEngine;

/// <summary>
/// Post-processing effect: implemented by a component on a camera's object to change the finished image. Pixels that it
/// doesn't write remain unchanged.
/// </summary>
public interface IImageEffect
{
    /// <summary>
    /// Factor by which width and height of the source image are reduced. Higher values are faster. 0 skips the effect.
    /// </summary>
    int DownsampleFactor => 1;

    /// <param name="source">Copy of the image, reduced by <see cref="DownsampleFactor"/>. Only valid during the call.</param>
    /// <param name="destination">
    /// Target of the camera, null for the window. Write to it with <see cref="Graphics.Copy"/>.
    /// </param>
    void OnRenderImage(RenderTexture source, RenderTexture? destination);
}
