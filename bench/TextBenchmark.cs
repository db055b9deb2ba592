using CustomUI;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>
/// Worst-case chat messages: texts with many malformed tags, to check that parsing time grows linearly with the length.
/// </summary>
public sealed class TextBenchmark : IBenchmark
{
    private const int Length = 20_000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var text = new SceneObject("Line", UiKit.Canvas("Chat").Transform).AddComponent<RichText>();
        foreach (var fragment in (ReadOnlySpan<string>)["<", "<b>", "<b></i>", "[0#", "[-9#x]", "[1[#a]", "<size=9></size>"])
        {
            var (shortInput, longInput) = (Repeat(fragment, Length), Repeat(fragment, Length * 2));
            table.MeasureRatio(
                $"twice as many '{fragment}' in a text", 2.5, () => Read(text, longInput), () => Read(text, shortInput));
        }
    }

    /// <summary>Repeats a fragment and closes all tags at the very end, which is the worst case for the parser.</summary>
    private static string Repeat(string fragment, int length) =>
        string.Concat(Enumerable.Repeat(fragment, length / fragment.Length)) + "</b>]>";

    private static void Read(RichText text, string input)
    {
        text.text = "";
        text.text = input;
        _ = text.PreferredWidth;
    }
}
