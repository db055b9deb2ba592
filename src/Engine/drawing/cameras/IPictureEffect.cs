namespace FleetEngine;

/// <summary>
/// Implemented by components on a camera's object: changes the picture the camera has drawn. What it does not write
/// stays as it is.
/// </summary>
public interface IPictureEffect
{
    /// <summary>
    /// So many pixels of the picture go into each of the source, along both sides: smaller ones are cheaper. 0 while the
    /// picture needs no change.
    /// </summary>
    int Shrinking => 1;

    /// <param name="source">A copy of the picture, as small as was asked for, only valid within the call.</param>
    /// <param name="destination">
    /// Where the camera draws: none for the window. Write it by <see cref="Graphics.Copy"/>.
    /// </param>
    void OnPicture(RenderTexture source, RenderTexture? destination);
}
