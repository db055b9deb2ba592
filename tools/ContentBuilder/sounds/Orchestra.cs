namespace FleetClient.ContentBuilder;

/// <summary>Renders a sound recipe.</summary>
internal static class Orchestra
{
    /// <exception cref="FormatException">The recipe contains something invalid, such as an unknown note.</exception>
    public static StereoBuffer Play(SoundRecipe recipe)
    {
        var scores = Array.ConvertAll(recipe.Tracks, track => Score.NotesOf(track, recipe).ToList());
        var length = (int)(LengthOf(recipe, scores) * recipe.Rate);
        StereoBuffer mix = new(length), toRoom = new(length), toEcho = new(length);
        foreach (var (track, notes) in recipe.Tracks.Zip(scores))
        {
            var sound = Play(track, notes, recipe, length);
            mix.Add(sound, track.Volume);
            toRoom.Add(sound, track.Volume * track.Room);
            toEcho.Add(sound, track.Volume * track.Echo);
        }

        if (recipe.Tracks.Any(static track => track.Echo > 0f))
        {
            var echo = Reverb.Echo(toEcho, recipe);
            mix.Add(echo, 1f);
            toRoom.Add(echo, 0.3f);
        }

        if (recipe.Tracks.Any(static track => track.Room > 0f))
        {
            mix.Add(Reverb.Reverberate(toRoom, recipe), 1f);
        }

        mix.Master(recipe.Warmth);
        return mix;
    }

    private static StereoBuffer Play(Track track, List<Note> notes, SoundRecipe recipe, int length)
    {
        var player = new NotePlayer(track.Instrument, recipe.Rate, track.Pan);
        var result = new StereoBuffer(length);

        // Notes are rendered in parallel but mixed in order, because float addition in another order gives another result.
        for (var first = 0; first < notes.Count; first += Environment.ProcessorCount)
        {
            var sounds = new StereoBuffer[Math.Min(Environment.ProcessorCount, notes.Count - first)];
            Parallel.For(0, sounds.Length, i =>
                sounds[i] = player.Play(notes[first + i], track.Seed * 1000 + first + i));
            for (var i = 0; i < sounds.Length; i++)
            {
                result.Add(sounds[i], start: (int)(notes[first + i].Start * recipe.Rate), isLoop: recipe.IsLoop);
            }
        }

        return result;
    }

    /// <summary>
    /// Length in seconds: that of the chords for a loop, otherwise until the last note and its reverb have faded.
    /// </summary>
    private static float LengthOf(SoundRecipe recipe, List<Note>[] scores)
    {
        if (recipe.IsLoop)
        {
            return recipe.Chords.Sum(static chord => chord.Beats) * recipe.SecondsPerBeat;
        }

        var last = recipe.Tracks.Zip(scores, static (track, notes) =>
            track.Instrument.Release + notes.Select(static note => note.Start + note.Length).DefaultIfEmpty().Max());
        var echo = recipe.Tracks.Any(static track => track.Room > 0f) ? recipe.Room.Seconds : 0f;
        return last.DefaultIfEmpty().Max() + echo;
    }
}
