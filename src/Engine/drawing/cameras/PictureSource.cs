namespace FleetEngine;

/// <summary>
/// Image that a command list reads or draws to: a texture, a temporary texture by name, or the camera's current image.
/// </summary>
public readonly struct PictureSource
{
    private PictureSource(Texture? texture, PropertyId? name) => (Texture, Name) = (texture, name);

    /// <summary>The image of the camera that runs the list.</summary>
    public static PictureSource Current => default;

    internal Texture? Texture { get; }

    internal PropertyId? Name { get; }

    internal bool IsCurrent => Texture is null && Name is null;

    public static PictureSource Borrowed(PropertyId name) => new(null, name);

    public static implicit operator PictureSource(Texture texture) => new(texture, null);
}
