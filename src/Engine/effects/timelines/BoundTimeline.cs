namespace FleetEngine;

/// <summary>A timeline with the objects that it controls, resolved below one root.</summary>
internal sealed class BoundTimeline
{
    private readonly List<(SceneObject Thing, TimelineShow[] Shows)> shows = [];
    private readonly List<(TimelineClip Entry, BoundClip Clip)> clips = [];

    public BoundTimeline(TimelineAsset timeline, Transform root)
    {
        foreach (var group in timeline.Shows.GroupBy(static show => show.Path))
        {
            if (Find(root, group.Key) is { } place)
            {
                shows.Add((place.Owner, [.. group]));
            }
        }

        foreach (var entry in timeline.Clips)
        {
            if (EngineObject.Exists(entry.Clip) && Find(root, entry.Path) is { } place)
            {
                clips.Add((entry, new BoundClip(entry.Clip, place)));
            }
        }
    }

    /// <summary>Sets all controlled objects to their state at a time in seconds.</summary>
    public void Apply(float time)
    {
        foreach (var (thing, times) in shows)
        {
            if (EngineObject.Exists(thing))
            {
                thing.Active = IsShown(times, time);
            }
        }

        foreach (var (entry, clip) in clips)
        {
            if (time >= entry.Start)
            {
                clip.Apply(MathF.Min((time - entry.Start) * entry.Speed, clip.Clip.Length));
            }
        }
    }

    private static bool IsShown(TimelineShow[] times, float time)
    {
        foreach (var show in times)
        {
            if (time >= show.Start && time < show.End)
            {
                return true;
            }
        }

        return false;
    }

    private static Transform? Find(Transform root, string path)
    {
        var place = path.Length == 0 ? root : root.Find(path);
        if (place is null)
        {
            EngineLog.Warning($"{root.Path}: the timeline's object '{path}' doesn't exist.");
        }

        return place;
    }
}
