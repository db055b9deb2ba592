namespace FleetEngine;

/// <summary>Group of sources with a common volume, which is added to that of the parent groups.</summary>
public sealed class MixerGroup
{
    /// <summary>Lowest volume in decibels. At this value the group is muted.</summary>
    public const float Silence = -60f;

    private float decibels;

    internal MixerGroup(string name, MixerGroup? parent) => (Name, Parent) = (name, parent);

    public string Name { get; }

    public MixerGroup? Parent { get; }

    /// <summary>Names from the root group to this one, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Volume in decibels: 0 leaves the sound unchanged, 20 is the maximum.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = float.IsNaN(value) ? Silence : Math.Clamp(value, Silence, 20f);
            GroupGain = decibels <= Silence ? 0f : MathF.Pow(10f, decibels / 20f);
        }
    }

    /// <summary>
    /// Factor by which samples are multiplied: the group's volume, including that of the parent groups.
    /// </summary>
    internal float Gain => GroupGain * (Parent?.Gain ?? 1f);

    private float GroupGain { get; set; } = 1f;
}
