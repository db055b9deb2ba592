namespace FleetEngine;

/// <summary>
/// Position from which positional sounds are heard. The listener enabled last is used; without any, the origin of the
/// world.
/// </summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> all = [];

    /// <summary>True to hear sounds even while the window is minimised. Only until the window is restored.</summary>
    public static bool HearsWhileMinimized { get; set; }

    public static AudioListener? Current => all.Count == 0 ? null : all[^1];

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    internal static void Reset()
    {
        all.Clear();
        HearsWhileMinimized = false;
    }
}
