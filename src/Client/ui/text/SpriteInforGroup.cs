namespace CustomText;

/// <summary>A picture as texts name it, and the room it takes there.</summary>
public sealed class SpriteInforGroup
{
    public string Tag { get; set; } = "";

    /// <summary>The first one is drawn.</summary>
    public List<SpriteInfor> ListSpriteInfor { get; set; } = [];

    /// <summary>The width as a factor of <see cref="Size"/>.</summary>
    public float Width { get; set; } = 1f;

    public float Size { get; set; } = 32f;
}
