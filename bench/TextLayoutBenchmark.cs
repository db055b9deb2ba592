/*
 * Measures TextGenerator on 1,000 texts per run against Write, which does the least work that
 * still yields four vertices per character. Both sides take their texts from one array and share
 * the offset that picks the half to use. A last measurement counts the allocations of laying out a
 * single text with the same generator.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>
/// Layout of 1,000 changing texts of 30 characters. Baseline: look up each character and write a quad, without wrapping,
/// tags or kerning.
/// </summary>
public sealed class TextLayoutBenchmark : IBenchmark
{
    private const int Count = 1000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        // Each text has 3 digits, a space, 8 Chinese characters and 18 more, 30 in total. The
        // remainder makes both halves run from 000 to 999.
        var texts = Enumerable.Range(0, Count * 2)
            .Select(static i => $"{i % 1000:000} 第三舰队抵达前线 Fleet arrives now").ToArray();
        // Covers each character that occurs, so the lookup in Write can't fail. The code modulo 30
        // serves as the width: '0' is 48 and gets 18.
        var glyphs = texts.SelectMany(static text => text).Distinct()
            .ToDictionary(static character => character, static character => new Vector4(character % 30));
        // Sized by the first text and reused for the others, which works only while the texts are
        // equally long: 30 characters need 120 vertices.
        var quads = new DynamicVertex[texts[0].Length * 4];
        var generator = new TextGenerator();
        var format = new TextFormat { Size = 24f };
        var offset = 0;
        table.MeasureRatio("1,000 changing texts of 30 characters laid out, against bare quads", null, () =>
        {
            // Switches between 0 and 1000, so each run takes the half that the run before it
            // didn't.
            offset = Count - offset;
            foreach (var text in texts.AsSpan(offset, Count))
            {
                generator.GenerateMesh(text, format, new Vector2(400f, 60f));
            }
        }, () =>
        {
            offset = Count - offset;
            foreach (var text in texts.AsSpan(offset, Count))
            {
                Write(text, glyphs, quads);
            }
        });
        table.MeasureAllocation("one text laid out", () => generator.GenerateMesh(texts[0], format, new Vector2(400f, 60f)));
    }

    private static void Write(string text, Dictionary<char, Vector4> glyphs, DynamicVertex[] quads)
    {
        var x = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            var glyph = glyphs[text[i]];
            // Corners go around the quad from (x, 24), so character i owns the entries i * 4 to i
            // * 4 + 3.
            quads[i * 4] = new DynamicVertex(new Vector3(x, 24f, 0f), Color32.White, glyph);
            quads[i * 4 + 1] = new DynamicVertex(new Vector3(x + glyph.X, 24f, 0f), Color32.White, glyph);
            quads[i * 4 + 2] = new DynamicVertex(new Vector3(x + glyph.X, 0f, 0f), Color32.White, glyph);
            quads[i * 4 + 3] = new DynamicVertex(new Vector3(x, 0f, 0f), Color32.White, glyph);
            x += glyph.X;
        }
    }
}
