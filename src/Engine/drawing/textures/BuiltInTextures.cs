namespace FleetEngine;

/// <summary>Small default textures.</summary>
public static class BuiltInTextures
{
    public static Texture White { get; } = CreateSingleColor("white", Color32.White);

    public static Texture Black { get; } = CreateSingleColor("black", new Color32(0, 0, 0));

    public static Texture Clear { get; } = CreateSingleColor("clear", default);

    /// <summary>Conspicuous pattern that marks a missing image.</summary>
    public static Texture Missing { get; } = CreateMissing();

    /// <summary>Finds a texture by the default name in a shader file. Null returns the white one.</summary>
    internal static Texture Find(string? name) => name switch
    {
        "black" => Black,
        "clear" => Clear,
        "missing" => Missing,
        _ => White,
    };

    private static Texture CreateSingleColor(string name, Color32 color) =>
        new(new Picture(1, 1, [color]), name) { Filter = TextureFilter.Point };

    private static Texture CreateMissing()
    {
        const int Size = 16;
        var picture = new Picture(Size, Size);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var isLight = (i % Size / 8 + i / Size / 8) % 2 == 0;
            picture.Pixels[i] = isLight ? new Color32(255, 0, 200) : new Color32(30, 0, 30);
        }

        return new Texture(picture, "missing") { Filter = TextureFilter.Point, Wrap = TextureWrap.Repeat };
    }
}
