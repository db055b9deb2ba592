/*
 * Mixes the tracks of a recipe into one finished buffer. Render collects the notes, derives the
 * total length from them or from the chords, renders each track without effects and adds it to
 * three buffers: the mix, the reverb input and the echo input. The effects are then added to the
 * mix, which is normalised last because its peak is not known earlier.
 */
namespace FleetClient.ContentBuilder;

/// <summary>Renders a sound recipe.</summary>
internal static class SoundRecipeRenderer
{
    /// <exception cref="FormatException">The recipe contains something invalid, such as an unknown note.</exception>
    public static StereoBuffer Render(SoundRecipe recipe)
    {
        // The list forces parsing here, so an invalid note fails before any audio is rendered.
        var notesByTrack = Array.ConvertAll(recipe.Tracks, track => ScoreReader.CreateNotes(track, recipe).ToList());
        var length = (int)(GetLength(recipe, notesByTrack) * recipe.Rate);
        StereoBuffer mix = new(length), reverbInput = new(length), echoInput = new(length);
        foreach (var (track, notes) in recipe.Tracks.Zip(notesByTrack))
        {
            var sound = RenderTrack(track, notes, recipe, length);
            mix.Add(sound, track.Volume);
            reverbInput.Add(sound, track.Volume * track.Room);
            echoInput.Add(sound, track.Volume * track.Echo);
        }

        // Echoes come before the reverb because they also feed it.
        if (recipe.Tracks.Any(static track => track.Echo > 0f))
        {
            var echo = Reverb.CreateEchoes(echoInput, recipe);
            mix.Add(echo, 1f);
            reverbInput.Add(echo, 0.3f);
        }

        if (recipe.Tracks.Any(static track => track.Room > 0f))
        {
            mix.Add(Reverb.Reverberate(reverbInput, recipe), 1f);
        }

        mix.Normalize(recipe.Warmth);
        return mix;
    }

    private static StereoBuffer RenderTrack(Track track, List<Note> notes, SoundRecipe recipe, int length)
    {
        var player = new NotePlayer(track.Instrument, recipe.Rate, track.Pan);
        var result = new StereoBuffer(length);

        // Notes are rendered in parallel but mixed in order, because float addition in another order gives another result.
        for (var first = 0; first < notes.Count; first += Environment.ProcessorCount)
        {
            var sounds = new StereoBuffer[Math.Min(Environment.ProcessorCount, notes.Count - first)];
            // Each seed depends on the note's index in the track, not on its batch, so the
            // processor count does not affect the sound.
            Parallel.For(0, sounds.Length, i =>
                sounds[i] = player.RenderNote(notes[first + i], track.Seed * 1000 + first + i));
            for (var i = 0; i < sounds.Length; i++)
            {
                result.Add(sounds[i], startSample: (int)(notes[first + i].Start * recipe.Rate), isLoop: recipe.IsLoop);
            }
        }

        return result;
    }

    /// <summary>
    /// Length in seconds: that of the chords for a loop, otherwise until the last note and its reverb have faded.
    /// </summary>
    private static float GetLength(SoundRecipe recipe, List<Note>[] notesByTrack)
    {
        if (recipe.IsLoop)
        {
            return recipe.Chords.Sum(static chord => chord.Beats) * recipe.SecondsPerBeat;
        }

        // A track without notes counts only its release. A last note ending at 4 s, with a release
        // of 0.2 s and a reverb of 1.5 s, gives 5.7 s in total.
        var endTimes = recipe.Tracks.Zip(notesByTrack, static (track, notes) =>
            track.Instrument.Release + notes.Select(static note => note.Start + note.Length).DefaultIfEmpty().Max());
        var reverbTime = recipe.Tracks.Any(static track => track.Room > 0f) ? recipe.Room.Seconds : 0f;
        return endTimes.DefaultIfEmpty().Max() + reverbTime;
    }
}
