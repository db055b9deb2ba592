namespace FleetEngine;

/// <summary>
/// Position from which positional sounds are heard. The listener enabled last is used; without any, the origin of the
/// world.
/// </summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> All = [];

    public static AudioListener? Current => All.Count == 0 ? null : All[^1];

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    internal static void Reset() => All.Clear();
}
