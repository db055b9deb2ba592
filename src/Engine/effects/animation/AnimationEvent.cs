namespace FleetEngine;

/// <summary>
/// Calls a method by name on the components of the playing object, without arguments or with a string. Ignored if no
/// component has the method, because different objects may play the same clip.
/// </summary>
public sealed class AnimationEvent
{
    /// <summary>Seconds from the start. An event at the very end is still called.</summary>
    public float Time { get; set; }

    public string Method { get; set; } = "";

    public string? Text { get; set; }

    /// <summary>Calls the events with a time in the interval (after, until].</summary>
    internal static void Call(List<AnimationEvent> events, SceneObject listener, float after, float until)
    {
        // Called methods may add events, so don't use an enumerator.
        for (var i = 0; i < events.Count; i++)
        {
            if (events[i] is var animationEvent && animationEvent.Time > after && animationEvent.Time <= until
                && EngineObject.Exists(listener))
            {
                listener.TrySendMessage(animationEvent.Method, animationEvent.Text);
            }
        }
    }
}
