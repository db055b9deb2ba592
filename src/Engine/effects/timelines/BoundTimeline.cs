/*
 * Looks up a timeline's target objects once, in the constructor, and then poses them for any
 * requested time. Apply first switches objects on or off and then applies the clips that have
 * started, in list order. Entries whose target isn't found are left out after a warning.
 */
namespace FleetEngine;

/// <summary>A timeline with the objects that it controls, resolved below one root.</summary>
internal sealed class BoundTimeline
{
    private readonly List<(SceneObject Thing, TimelineActivation[] Shows)> activations = [];
    private readonly List<(TimelineClip Entry, BoundClip Clip)> clips = [];

    public BoundTimeline(TimelineAsset timeline, Transform root)
    {
        // Spans with the same path are combined, because separate entries would overwrite each
        // other: with spans 0–2 and 5–6, the second would switch the object off at 1.
        foreach (var group in timeline.Shows.GroupBy(static show => show.Path))
        {
            if (FindTarget(root, group.Key) is { } transform)
            {
                activations.Add((transform.Owner, [.. group]));
            }
        }

        foreach (var entry in timeline.Clips)
        {
            if (EngineObject.Exists(entry.Clip) && FindTarget(root, entry.Path) is { } transform)
            {
                clips.Add((entry, new BoundClip(entry.Clip, transform)));
            }
        }
    }

    /// <summary>Sets all controlled objects to their state at a time in seconds.</summary>
    public void Apply(float time)
    {
        foreach (var (sceneObject, timeSpans) in activations)
        {
            if (EngineObject.Exists(sceneObject))
            {
                sceneObject.Active = IsActiveAt(timeSpans, time);
            }
        }

        foreach (var (entry, clip) in clips)
        {
            if (time >= entry.Start)
            {
                // The limit holds the last frame. A 3-second clip starting at 2 with speed 2 is at
                // 2 seconds when time is 3, and stays at 3 from 3.5 onwards.
                clip.Apply(MathF.Min((time - entry.Start) * entry.Speed, clip.Clip.Length));
            }
        }
    }

    private static bool IsActiveAt(TimelineActivation[] timeSpans, float time)
    {
        foreach (var show in timeSpans)
        {
            // The end is exclusive, so at 2 a span 1–2 is over.
            if (time >= show.Start && time < show.End)
            {
                return true;
            }
        }

        return false;
    }

    private static Transform? FindTarget(Transform root, string path)
    {
        var transform = path.Length == 0 ? root : root.Find(path);
        if (transform is null)
        {
            EngineLog.Warning($"{root.Path}: the timeline's object '{path}' doesn't exist.");
        }

        return transform;
    }
}
