namespace FleetEngine;

/// <summary>
/// Calls a method on the components beside the player when its time comes: without arguments, or with a text. Nothing
/// happens where no component has such a method, since others play the same clip.
/// </summary>
public sealed class AnimationEvent
{
    /// <summary>Seconds after the beginning; an event at the very end is still called.</summary>
    public float Time { get; set; }

    public string Method { get; set; } = "";

    public string? Text { get; set; }

    /// <summary>Calls all events whose time lies after one moment and not after another.</summary>
    internal static void Call(List<AnimationEvent> events, SceneObject listener, float after, float until)
    {
        // The list may grow while its methods run.
        for (var i = 0; i < events.Count; i++)
        {
            if (events[i] is var next && next.Time > after && next.Time <= until && EngineObject.Exists(listener))
            {
                listener.TrySendMessage(next.Method, next.Text);
            }
        }
    }
}
