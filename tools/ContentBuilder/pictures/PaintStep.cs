/*
 * Builds a PNG from each .paint file and writes its import settings beside it. The normal and the
 * sample callback of a unit both run PaintFile, which reads the JSON into a PaintSource, lets it
 * paint, and encodes the result.
 */
using System.Text;
using System.Text.Json;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Paints procedural images, such as nebulae and planets, from .paint files.</summary>
public sealed class PaintStep : IBuildStep
{
    public string Name => "paintings";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".paint")
        let engine = typeof(Picture).Assembly.Location
        select new BuildUnit(
            source.AssetPath, [engine, source.File],
            result => PaintFile(source.File, source.AssetPath, result, isSample: false))
        {
            BuildSamples = result => PaintFile(source.File, source.AssetPath, result, isSample: true),
        };

    private static void PaintFile(string file, string assetPath, BuildUnitResult result, bool isSample)
    {
        try
        {
            var source = JsonDataReader.Read<PaintSource>(File.ReadAllBytes(file));
            // A sample uses the same recipe and output path; only the width in the copied record
            // changes to 32.
            var image = isSample ? (source with { Width = 32 }).Paint() : source.Paint();
            result.Write(assetPath + ".png", PngWriter.Encode(image));
            if (source.Settings is { } settings)
            {
                // The settings are passed on as the raw JSON text, so their keys aren't checked
                // here.
                var text = Encoding.UTF8.GetBytes(settings.GetRawText());
                result.Write(assetPath + ".png" + PictureSettings.Extension, text);
            }
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }
    }

    /// <summary>A .paint file: the size of the image and one of the recipes.</summary>
    private sealed record PaintSource
    {
        public int Width { get; init; } = 1024;

        /// <summary>Import settings of the image, such as wrap mode. Passed on to the engine.</summary>
        public JsonElement? Settings { get; init; }

        public NebulaRecipe? Sky { get; init; }

        public PlanetTextureRecipe? Planet { get; init; }

        public PlanetTextureRecipe? PlanetLights { get; init; }

        public CloudTextureRecipe? Cloud { get; init; }

        /// <summary>
        /// The first recipe present wins, in this order: a file with both Sky and Cloud paints only
        /// Sky. With none, the exception reaches PaintFile, which reports it for the file.
        /// </summary>
        public Picture Paint() => Sky?.Paint(Width) ?? Planet?.PaintSurface(Width) ?? PlanetLights?.PaintLights(Width)
            ?? Cloud?.Paint(Width)
            ?? throw new TemplateException([new TemplateError(1, "it contains no recipe")]);
    }
}
