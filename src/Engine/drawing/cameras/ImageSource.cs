namespace FleetEngine;

/// <summary>
/// Image that a command list reads or draws to: a texture, a temporary texture by name, or the camera's current image.
/// </summary>
public readonly struct ImageSource
{
    private ImageSource(Texture? texture, PropertyId? name) => (Texture, Name) = (texture, name);

    /// <summary>The image of the camera that runs the list.</summary>
    public static ImageSource Current => default;

    internal Texture? Texture { get; }

    internal PropertyId? Name { get; }

    internal bool IsCurrent => Texture is null && Name is null;

    public static ImageSource Temporary(PropertyId name) => new(null, name);

    public static implicit operator ImageSource(Texture texture) => new(texture, null);
}
