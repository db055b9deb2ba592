namespace FleetEngine;

/// <summary>An animation clip with the objects that it animates, resolved below one root.</summary>
internal sealed class BoundClip
{
    private readonly List<AnimatedMember> members = [];

    public BoundClip(AnimationClip clip, Transform root)
    {
        Clip = clip;
        foreach (var track in clip.Tracks)
        {
            if (AnimatedMember.TryCreate(root, track) is { } member)
            {
                members.Add(member);
            }
        }
    }

    public AnimationClip Clip { get; }

    /// <summary>Sets all animated properties to their values at a time in seconds.</summary>
    public void Apply(float time)
    {
        foreach (var member in members)
        {
            member.Apply(time);
        }
    }
}
