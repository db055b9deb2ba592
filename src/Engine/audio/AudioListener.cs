namespace FleetEngine;

/// <summary>The ear of the scene. The one enabled last hears; without any, all is heard as from the origin.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> All = [];

    public static AudioListener? Current => All.Count == 0 ? null : All[^1];

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    internal static void Reset() => All.Clear();
}
