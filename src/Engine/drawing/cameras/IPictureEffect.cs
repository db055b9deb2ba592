namespace FleetEngine;

/// <summary>
/// Implemented by components on a camera's object: changes the picture the camera has drawn. What it does not write
/// stays as it is.
/// </summary>
public interface IPictureEffect
{
    /// <param name="source">A copy of the picture, only valid within the call.</param>
    /// <param name="destination">
    /// Where the camera draws: none for the window. Write it by <see cref="Graphics.Copy"/>.
    /// </param>
    void OnPicture(RenderTexture source, RenderTexture? destination);
}
