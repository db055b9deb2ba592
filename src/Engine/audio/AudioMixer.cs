namespace FleetEngine;

/// <summary>
/// A tree of groups. Each group has a parameter for its volume in decibels, named like the group with "Volume" behind:
/// "MasterVolume".
/// </summary>
public sealed class AudioMixer : Asset
{
    private readonly List<MixerGroup> groups = [];

    /// <param name="name">The asset's name.</param>
    /// <param name="paths">The groups by path ("Master/Bgm"), each behind the one above it.</param>
    public AudioMixer(string name, params IEnumerable<string> paths)
        : base(name)
    {
        foreach (var path in paths)
        {
            var split = path.LastIndexOf('/');
            var parent = split < 0 ? null : groups.Find(group => group.Path == path[..split])
                ?? throw new InvalidDataException($"the mixer group '{path}' comes before the one above it");
            groups.Add(new MixerGroup(path[(split + 1)..], parent));
        }
    }

    public IReadOnlyList<MixerGroup> Groups => groups;

    /// <summary>
    /// The groups whose path holds the given one, in the mixer's order: "Master" finds it and all below.
    /// </summary>
    public IReadOnlyList<MixerGroup> FindGroups(string path) =>
        groups.FindAll(group => $"/{group.Path}/".Contains($"/{path}/", StringComparison.Ordinal));

    /// <returns>False, with a line in the log, when there is no such parameter.</returns>
    public bool SetParameter(string name, float decibels)
    {
        if (Find(name) is not { } group)
        {
            return false;
        }

        group.Decibels = decibels;
        return true;
    }

    private MixerGroup? Find(string parameter)
    {
        var group = groups.Find(group => parameter.Length == group.Name.Length + 6
            && parameter.StartsWith(group.Name, StringComparison.Ordinal)
            && parameter.EndsWith("Volume", StringComparison.Ordinal));
        if (group is null)
        {
            EngineLog.Warning($"The mixer {Name} has no parameter '{parameter}'.");
        }

        return group;
    }
}
