namespace FleetEngine;

/// <summary>
/// Group of states in an <see cref="Animator"/>, of which one plays at a time. Later layers overwrite earlier ones.
/// </summary>
public sealed class AnimatorLayer
{
    public string Name { get; set; } = "";

    /// <summary>
    /// State that plays when the object is activated. If there is no such state, the first one is used.
    /// </summary>
    public string StartState { get; set; } = "";

    public List<AnimatorState> States { get; set; } = [];
}

/// <summary>An animation clip with the name that starts it.</summary>
public sealed class AnimatorState
{
    public string Name { get; set; } = "";

    public AnimationClip? Clip { get; set; }

    public float Speed { get; set; } = 1f;
}
