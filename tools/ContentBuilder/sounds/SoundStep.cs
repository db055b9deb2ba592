using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Plays sounds and music from recipes. "Click.wav.sound" becomes "Click.wav"; the content is the same whatever ending the
/// client asks for.
/// </summary>
public sealed class SoundStep : IContentStep
{
    public string Name => "sounds";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets(".sound")
        select new ContentUnit(source.AssetPath, [source.File], result => Play(source.File, source.AssetPath, result))
        {
            // Dull, and short on samples, but every note is in it.
            Sample = () => Play(Read(source.File) with { Rate = 1500 }),
        };

    private static SoundRecipe Read(string file) => DataReader.Read<SoundRecipe>(File.ReadAllBytes(file));

    private static byte[] Play(SoundRecipe recipe) => WavWriter.Encode(Orchestra.Play(recipe), recipe);

    private static void Play(string file, string assetPath, UnitResult result)
    {
        try
        {
            result.Write(assetPath, Play(Read(file)));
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
