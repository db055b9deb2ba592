namespace CustomText;

/// <summary>Named sprite and its size in a text.</summary>
public sealed class SpriteInforGroup
{
    public string Tag { get; set; } = "";

    /// <summary>Pictures of the sprite. Only the first one is drawn.</summary>
    public List<SpriteInfor> ListSpriteInfor { get; set; } = [];

    /// <summary>Width of the sprite as a factor of <see cref="Size"/>.</summary>
    public float Width { get; set; } = 1f;

    public float Size { get; set; } = 32f;
}
