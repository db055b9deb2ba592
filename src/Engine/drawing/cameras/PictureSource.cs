namespace FleetEngine;

/// <summary>
/// A picture that a command list reads or draws into: a texture, one it borrows under a name, or what the camera has
/// drawn so far.
/// </summary>
public readonly struct PictureSource
{
    private PictureSource(Texture? texture, PropertyId? name) => (Texture, Name) = (texture, name);

    /// <summary>The target of the camera that runs the list.</summary>
    public static PictureSource Current => default;

    internal Texture? Texture { get; }

    internal PropertyId? Name { get; }

    internal bool IsCurrent => Texture is null && Name is null;

    public static PictureSource Borrowed(PropertyId name) => new(null, name);

    public static implicit operator PictureSource(Texture texture) => new(texture, null);
}
