using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Renders sounds and music from recipes. "Click.wav.sound" becomes "Click.wav". The format is always WAV, whatever the
/// extension.
/// </summary>
public sealed class SoundStep : IContentStep
{
    /// <summary>Low sample rate for quick test builds. It sounds muffled, but contains every note.</summary>
    private const int SampleRate = 1500;

    public string Name => "sounds";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".sound")
        select new ContentUnit(
            source.AssetPath, [source.File], result => Play(source.File, source.AssetPath, result, isSample: false))
        {
            BuildSamples = result => Play(source.File, source.AssetPath, result, isSample: true),
        };

    private static void Play(string file, string assetPath, UnitResult result, bool isSample)
    {
        try
        {
            var recipe = DataReader.Read<SoundRecipe>(File.ReadAllBytes(file));
            recipe = isSample ? recipe with { Rate = SampleRate } : recipe;
            result.Write(assetPath, WavWriter.Encode(SoundRecipeRenderer.Play(recipe), recipe));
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
