using System.Xml;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Draws pictures from SVG files. What is said there about their use goes into a file beside each picture.</summary>
public sealed class PictureStep : IContentStep
{
    public string Name => "pictures";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".svg")
        select new ContentUnit(source.AssetPath, [source.File], result => Draw(source.File, source.AssetPath, result));

    private static void Draw(string file, string assetPath, UnitResult result)
    {
        try
        {
            var drawing = SvgDrawing.Read(file);
            result.Write(assetPath + ".png", drawing.ToPng());
            if (drawing.Settings is { Count: > 0 } settings)
            {
                result.Write(assetPath + ".png" + PictureSettings.Ending, System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(settings));
            }
        }
        catch (XmlException error)
        {
            result.Report(new Mistake(file, error.LineNumber, error.Message));
        }
        catch (FormatException error)
        {
            result.Report(new Mistake(file, 1, error.Message));
        }
    }
}
