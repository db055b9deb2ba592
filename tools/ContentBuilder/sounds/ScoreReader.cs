/*
 * Turns a track's text and the recipe's chords into timed notes. CreateNotes joins written notes,
 * held chord notes and arpeggio steps, which all count in beats; it then drops those that start
 * outside the track's range and converts the rest to seconds and final pitch. The iterators are
 * lazy, so an invalid name throws only when the caller enumerates the notes.
 */
using System.Globalization;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>A note: start and duration in seconds, pitch as a MIDI note number.</summary>
internal readonly record struct Note(float Start, float Length, float Pitch, float Strength);

/// <summary>Converts a track to notes.</summary>
internal static class ScoreReader
{
    /// <summary>MIDI note number of A4, 440 Hz.</summary>
    private const int ConcertPitch = 69;

    public static float PitchToFrequency(float pitch) => 440f * PortableMath.Pow(2f, (pitch - ConcertPitch) / 12f);

    /// <exception cref="FormatException">A note name is invalid.</exception>
    public static IEnumerable<Note> CreateNotes(Track track, SoundRecipe recipe) =>
        from note in ParseNotes(track).Concat(CreateHeldNotes(track, recipe)).Concat(CreateStepNotes(track, recipe))
        where note.Start >= track.From && note.Start < track.To
        select note with
        {
            // Converted only after the filter, because From and To are in beats. At 120 beats per
            // minute, beat 4 starts at 2 seconds.
            Start = note.Start * recipe.SecondsPerBeat,
            Length = note.Length * recipe.SecondsPerBeat,
            Pitch = note.Pitch + 12 * track.Octave,
        };

    private static IEnumerable<Note> ParseNotes(Track track)
    {
        var beat = 0f;
        foreach (var token in track.Notes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            // "A4:2" lasts two beats and "A4" one. With an unreadable length, the whole token is
            // taken as a name, which ParsePitch then rejects.
            var (names, length) = token.Split(':') is [var first, var second]
                && float.TryParse(second, CultureInfo.InvariantCulture, out var beats) ? (first, beats) : (token, 1f);
            foreach (var name in names.Split('+').Where(static name => name != "-"))
            {
                yield return new Note(beat, length, ParsePitch(name), 1f);
            }

            beat += length;
        }
    }

    private static IEnumerable<Note> CreateHeldNotes(Track track, SoundRecipe recipe) =>
        from chord in ParseChords(recipe)
        from index in track.Hold
        select new Note(chord.Start, chord.Beats, GetPitch(chord.Pitches, index), 1f);

    private static IEnumerable<Note> CreateStepNotes(Track track, SoundRecipe recipe)
    {
        var random = new Random(track.Seed);
        var step = 0;
        foreach (var (start, beats, pitches) in ParseChords(recipe))
        {
            // The tolerance keeps rounding errors in the summed beats from adding a step at the
            // end of the chord.
            for (var beat = 0f; track.Steps.Length > 0 && beat < beats - 0.01f; beat += track.StepBeats)
            {
                // The first step of a chord is always played and is the loudest, so that the harmony stays clear.
                var strength = beat == 0f ? 1f : 0.55f + 0.35f * random.NextSingle();
                // Draws a number even when the step is played anyway, so that another density
                // leaves the later random values unchanged.
                var isPlayed = random.Next(100) < track.Density || beat == 0f;
                // Skipped steps also advance the pattern, and it runs on across chord changes.
                var index = track.Steps[step++ % track.Steps.Length];
                if (isPlayed)
                {
                    yield return new Note(start + beat, track.StepBeats, GetPitch(pitches, index), strength);
                }
            }
        }
    }

    private static IEnumerable<(float Start, float Beats, float[] Pitches)> ParseChords(SoundRecipe recipe)
    {
        var start = 0f;
        foreach (var chord in recipe.Chords)
        {
            yield return (start, chord.Beats, [.. chord.Notes.Split(' ').Select(ParsePitch)]);
            start += chord.Beats;
        }
    }

    /// <summary>
    /// With three pitches, index 4 is the second one, an octave higher.
    /// </summary>
    private static float GetPitch(float[] pitches, int index) =>
        pitches[index % pitches.Length] + 12 * (index / pitches.Length);

    /// <summary>Parses a note name: "C4" is middle C, "#" and "b" raise and lower it by a semitone.</summary>
    private static float ParsePitch(string name)
    {
        // The position in the text is the number of semitones above C: E is 4, A is 9. "C#4" thus
        // gives 12 * 5 + 0 + 1 = 61.
        var semitone = name.Length > 1 ? "C D EF G A B".IndexOf(name[0]) : -1;
        var accidental = name.Length > 2 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        return semitone >= 0 && int.TryParse(name.AsSpan(accidental == 0 ? 1 : 2), out var octave)
            ? 12 * (octave + 1) + semitone + accidental
            : throw new FormatException($"'{name}' is not a note");
    }
}
