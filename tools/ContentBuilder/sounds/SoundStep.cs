using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Plays sounds and music from recipes. "Click.wav.sound" becomes "Click.wav"; the content is the same whatever ending
/// the client asks for.
/// </summary>
public sealed class SoundStep : IContentStep
{
    /// <summary>Very dull, but every note is there.</summary>
    private const int SampleRate = 1500;

    public string Name => "sounds";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".sound")
        select new ContentUnit(
            source.AssetPath, [source.File], result => Play(source.File, source.AssetPath, result, isSample: false))
        {
            MakeSamples = result => Play(source.File, source.AssetPath, result, isSample: true),
        };

    private static void Play(string file, string assetPath, UnitResult result, bool isSample)
    {
        try
        {
            var recipe = DataReader.Read<SoundRecipe>(File.ReadAllBytes(file));
            recipe = isSample ? recipe with { Rate = SampleRate } : recipe;
            result.Write(assetPath, WavWriter.Encode(Orchestra.Play(recipe), recipe));
        }
        catch (TemplateException error)
        {
            result.Report(file, error);
        }
        catch (FormatException error)
        {
            result.Report(new Mistake(file, 1, error.Message));
        }
    }
}
