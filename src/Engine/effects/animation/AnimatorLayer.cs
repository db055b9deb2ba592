namespace FleetEngine;

/// <summary>
/// The states of an <see cref="Animator"/> of which one at a time plays. Later layers write over earlier ones.
/// </summary>
public sealed class AnimatorLayer
{
    public string Name { get; set; } = "";

    /// <summary>Plays when the object is switched on; the first one when it has no name.</summary>
    public string StartState { get; set; } = "";

    public List<AnimatorState> States { get; set; } = [];
}

/// <summary>A clip under the name by which it is played.</summary>
public sealed class AnimatorState
{
    public string Name { get; set; } = "";

    public AnimationClip? Clip { get; set; }

    public float Speed { get; set; } = 1f;
}
