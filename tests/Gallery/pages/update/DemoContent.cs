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
    private const int PaddingSize = 4 * 1024 * 1024;

    private static readonly NebulaRecipe greySky = new()
    {
        Seed = 4,
        Haze = Color.Hex("#3A4452"),
        Cloud = Color.Hex("#A8B4C2"),
        Ember = Color.Hex("#6B7480"),
    };

    private static readonly NebulaRecipe coloredSky = new()
    {
        Seed = 4,
        Haze = Color.Hex("#1C5FA8"),
        Cloud = Color.Hex("#7FE0FF"),
        Ember = Color.Hex("#FF6FB0"),
    };

    /// <summary>Folders of an installed program with the old content.</summary>
    public Folders ProgramFolders { get; } = new(
        Path.Combine(folder, "old", "app"), Path.Combine(folder, "data"), Path.Combine(folder, "cache"));

    public string Server { get; } = Path.Combine(folder, "new", "server");

    public static string GetTilePath(int index) => $"Assets/Res/Demo/Piece{index:00}/Picture.png";

    /// <summary>Builds both versions unless they exist. Thread-safe.</summary>
    public void Build()
    {
        if (!File.Exists(Path.Combine(Server, Versions.Filename)))
        {
            BuildVersion("old", greySky, paddingSize: 0);
            BuildVersion("new", coloredSky, PaddingSize);
        }
    }

    private void BuildVersion(string version, NebulaRecipe recipe, int paddingSize)
    {
        var outputFolder = Path.Combine(folder, version);
        var sky = recipe.Paint(Columns * Side);
        for (var index = 0; index < Columns * Rows; index++)
        {
            var path = Path.Combine(outputFolder, GetTilePath(index));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            CropTile(sky, index).Save(path);
            var padding = new byte[paddingSize];
            Random.Shared.NextBytes(padding);
            File.WriteAllBytes(Path.ChangeExtension(path, ".bytes"), padding);
        }

        const string Plan = """{ "Groups": [{ "Name": "Demo", "Folders": ["Assets/Res"] }] }""";
        File.WriteAllText(Path.Combine(folder, "bundles.json"), Plan);
        new BuildRunner(new ContentFolders(folder, outputFolder), TextWriter.Null).Run([new BundleStep()]);
    }

    private static Picture CropTile(Picture source, int index)
    {
        var tile = new Picture(Side, Side);
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                tile[x, y] = source[index % Columns * Side + x, (Rows - 1 - index / Columns) * Side + y];
            }
        }

        return tile;
    }
}
