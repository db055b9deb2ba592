using FleetClient.ContentBuilder;
using FleetEngine;
using vorpack;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Demo content for the update: an image in parts, one bundle each. The program has a grey version; the server has a
/// coloured one with large files. Built once and stored in a folder.
/// </summary>
internal sealed class DemoContent(string folder)
{
    public const int Columns = 4;
    public const int Rows = 3;

    private const int Side = 256;
    private const int Ballast = 4 * 1024 * 1024;

    private static readonly NebulaRecipe grey = new()
    {
        Seed = 4,
        Haze = Color.Hex("#3A4452"),
        Cloud = Color.Hex("#A8B4C2"),
        Ember = Color.Hex("#6B7480"),
    };

    private static readonly NebulaRecipe coloured = new()
    {
        Seed = 4,
        Haze = Color.Hex("#1C5FA8"),
        Cloud = Color.Hex("#7FE0FF"),
        Ember = Color.Hex("#FF6FB0"),
    };

    /// <summary>Folders of an installed program with the old content.</summary>
    public Folders Program { get; } = new(
        Path.Combine(folder, "old", "app"), Path.Combine(folder, "data"), Path.Combine(folder, "cache"));

    public string Server { get; } = Path.Combine(folder, "new", "server");

    public static string PathOf(int piece) => $"Assets/Res/Demo/Piece{piece:00}/Picture.png";

    /// <summary>Builds both versions unless they exist. Thread-safe.</summary>
    public void Build()
    {
        if (!File.Exists(Path.Combine(Server, Versions.Filename)))
        {
            Build("old", grey, ballast: 0);
            Build("new", coloured, Ballast);
        }
    }

    private void Build(string version, NebulaRecipe recipe, int ballast)
    {
        var built = Path.Combine(folder, version);
        var sky = recipe.Paint(Columns * Side);
        for (var piece = 0; piece < Columns * Rows; piece++)
        {
            var place = Path.Combine(built, PathOf(piece));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            Cut(sky, piece).Save(place);
            var filling = new byte[ballast];
            Random.Shared.NextBytes(filling);
            File.WriteAllBytes(Path.ChangeExtension(place, ".bytes"), filling);
        }

        const string Plan = """{ "Groups": [{ "Name": "Demo", "Folders": ["Assets/Res"] }] }""";
        File.WriteAllText(Path.Combine(folder, "bundles.json"), Plan);
        new Builder(new ContentFolders(folder, built), TextWriter.Null).Run([new BundleStep()]);
    }

    private static Picture Cut(Picture whole, int piece)
    {
        var cut = new Picture(Side, Side);
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                cut[x, y] = whole[piece % Columns * Side + x, (Rows - 1 - piece / Columns) * Side + y];
            }
        }

        return cut;
    }
}
