namespace FleetEngine;

/// <summary>
/// A tree of mixer groups. The volume of each group is a parameter in decibels, named after the group: "MasterVolume".
/// </summary>
public sealed class AudioMixer : Asset
{
    private readonly List<MixerGroup> groups = [];

    /// <param name="paths">Paths of the groups ("Master/Bgm"). Parents must come before their children.</param>
    public AudioMixer(string name, params IEnumerable<string> paths)
        : base(name)
    {
        foreach (var path in paths)
        {
            var slashIndex = path.LastIndexOf('/');
            var parent = slashIndex < 0 ? null : groups.Find(group => group.Path == path[..slashIndex])
                ?? throw new InvalidDataException($"the mixer group '{path}' must follow its parent group");
            groups.Add(new MixerGroup(path[(slashIndex + 1)..], parent));
        }
    }

    public IReadOnlyList<MixerGroup> Groups => groups;

    /// <summary>
    /// Finds the groups whose path contains the given one: "Master" finds that group and all groups below it.
    /// </summary>
    public IReadOnlyList<MixerGroup> FindGroups(string path) =>
        groups.FindAll(group => $"/{group.Path}/".Contains($"/{path}/", StringComparison.Ordinal));

    /// <returns>False, with a logged warning, if there is no such parameter.</returns>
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
