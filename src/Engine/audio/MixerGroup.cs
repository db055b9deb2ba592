namespace FleetEngine;

/// <summary>
/// Sources that are made louder and softer together. Its volume adds to those of the groups above it.
/// </summary>
public sealed class MixerGroup
{
    /// <summary>Silence, in decibels: from here down nothing is heard.</summary>
    public const float Silence = -60f;

    private float decibels;

    internal MixerGroup(string name, MixerGroup? parent) => (Name, Parent) = (name, parent);

    public string Name { get; }

    public MixerGroup? Parent { get; }

    /// <summary>The names from the topmost group down, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>0 leaves the sound as it is; at most 20.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = float.IsNaN(value) ? Silence : Math.Clamp(value, Silence, 20f);
            OwnGain = decibels <= Silence ? 0f : MathF.Pow(10f, decibels / 20f);
        }
    }

    /// <summary>What samples are multiplied by, the groups above included.</summary>
    internal float Gain => OwnGain * (Parent?.Gain ?? 1f);

    private float OwnGain { get; set; } = 1f;
}
