/*
 * Makes a PNG from each SVG asset, plus a settings file if the drawing has import settings.
 * FindUnits creates one GameFont holder that all units share, and RenderFile leaves parsing and
 * drawing to SvgDrawing, turning its exceptions into build errors.
 */
using System.Text.Json;
using System.Xml;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Renders SVG files to PNG. Import settings in the SVG file go into a separate file beside the image.</summary>
public sealed class PictureStep : IBuildStep
{
    public string Name => "pictures";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        // The typefaces load on first use: here, if an SVG contains text, or else when the first
        // file is rendered.
        var font = new Lazy<GameFont>(() => new GameFont(folders));
        return
            from source in folders.FindAssets(".svg")
            let fontFiles = File.ReadAllText(source.File).Contains("<text") ? font.Value.Files : []
            select new BuildUnit(
                source.AssetPath, [source.File, .. fontFiles],
                result => RenderFile(source.File, source.AssetPath, font, result));
    }

    private static void RenderFile(string file, string assetPath, Lazy<GameFont> font, BuildUnitResult result)
    {
        try
        {
            var drawing = SvgDrawing.Read(file);
            result.Write(assetPath + ".png", drawing.ToPng(font.Value));
            if (drawing.Settings is { Count: > 0 } settings)
            {
                var text = JsonSerializer.SerializeToUtf8Bytes(settings);
                result.Write(assetPath + ".png" + PictureSettings.Extension, text);
            }
        }
        catch (XmlException error)
        {
            result.Report(new BuildError(file, error.LineNumber, error.Message));
        }
        catch (FormatException error)
        {
            result.Report(new BuildError(file, 1, error.Message));
        }
    }
}
