using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Renders sounds and music from recipes. "Click.wav.sound" becomes "Click.wav". The format is always WAV, whatever the
/// extension.
/// </summary>
public sealed class SoundStep : IBuildStep
{
    /// <summary>Low sample rate for quick test builds. It sounds muffled, but contains every note.</summary>
    private const int SampleRate = 1500;

    public string Name => "sounds";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".sound")
        select new BuildUnit(
            source.AssetPath, [source.File], result => RenderFile(source.File, source.AssetPath, result, isSample: false))
        {
            BuildSamples = result => RenderFile(source.File, source.AssetPath, result, isSample: true),
        };

    private static void RenderFile(string file, string assetPath, BuildUnitResult result, bool isSample)
    {
        try
        {
            var recipe = JsonDataReader.Read<SoundRecipe>(File.ReadAllBytes(file));
            recipe = isSample ? recipe with { Rate = SampleRate } : recipe;
            result.Write(assetPath, WavWriter.Encode(SoundRecipeRenderer.Render(recipe), recipe));
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }
        catch (FormatException error)
        {
            result.Report(new BuildError(file, 1, error.Message));
        }
    }
}
