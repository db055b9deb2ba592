using System.Text;
using System.Text.Json;
using Orv;
using Orv.Config;

namespace XPlay;

/// <summary>
/// A skill, emitter or ship model file opened in the editor. After <see cref="StoreDraft"/>, the skill test uses the edited
/// version, even if it isn't saved.
/// </summary>
public abstract class EditedFile
{
    /// <summary>Project path of the asset.</summary>
    public required string Path { get; init; }

    /// <summary>
    /// All editable items as a flat tree: children follow their parent. Read again after each change of the structure.
    /// </summary>
    public abstract IReadOnlyList<EditedItem> Items { get; }

    /// <summary>True if the file doesn't exist in the content yet.</summary>
    public bool IsNew { get; private init; }

    /// <summary>Returns the ids or names of all files of a kind, including new ones that aren't saved yet.</summary>
    public static IReadOnlyList<string> FindAll(EditedFileType fileType)
    {
        var (prefix, suffix) = Split(GetPath(fileType, "*"));
        var folder = prefix[..prefix.LastIndexOf('/')];
        return [.. vorpack.Versions.GetAssetsWithDirectory(folder, isRecursive: false).Union(XPlayUtility.Drafts.Keys)
            .Where(path => path.StartsWith(prefix, StringComparison.Ordinal) && path.EndsWith(suffix, StringComparison.Ordinal))
            .Select(path => path[prefix.Length..^suffix.Length]).Order(StringComparer.Ordinal)];
    }

    /// <summary>Returns the name of the device or ship that uses a file, or "" if there is none.</summary>
    public static string FindOwner(EditedFileType fileType, string name) => (fileType == EditedFileType.Role
        ? SpaceshipCategory.Instance?.list.Find(ship => ship.modelRN == name)?.name
        : DeviceCategory.Instance?.list.Find(device => $"{device.skillRenderId}" == name)?.name) ?? "";

    /// <summary>Opens the last edited version of a file, or creates a new one.</summary>
    /// <exception cref="JsonException">The file is corrupt.</exception>
    /// <exception cref="RuntimeException">
    /// The name is invalid, or the file contains data that can't be displayed.
    /// </exception>
    public static EditedFile Open(EditedFileType fileType, string name)
    {
        var path = GetPath(fileType, name);
        if (fileType == EditedFileType.Role ? !IsFileName(name) : !int.TryParse(name, out var id) || id < 1)
        {
            throw new RuntimeException(fileType == EditedFileType.Role ? "名称无效：{0}" : "编号无效：{0}", name);
        }

        var json = XPlayUtility.Drafts.GetValueOrDefault(path)
            ?? (vorpack.Asset.IsAssetExist(path) ? VorpackLoader.LoadText(path) : null);
        return fileType switch
        {
            EditedFileType.Skill => new EditedSkill(ReadSkill(json, int.Parse(name))) { Path = path, IsNew = json is null },
            EditedFileType.Emitter => new EditedRecord(Read<EmitterData>(json) ?? CreateEmitter(int.Parse(name)))
            {
                Path = path, IsNew = json is null,
            },
            _ => new EditedRecord(Read<RoleData>(json) ?? CreateRole(name)) { Path = path, IsNew = json is null },
        };
    }

    /// <summary>Serialises the whole file.</summary>
    public abstract string Serialize();

    /// <summary>Returns the reason why battles can't use the file in its current state, or null if it is valid.</summary>
    public virtual string? GetError() => null;

    /// <summary>Uses the current state for the next skill that is cast in the test.</summary>
    public void StoreDraft() => XPlayUtility.Drafts[Path] = Serialize();

    private static string GetPath(EditedFileType fileType, string name) => fileType switch
    {
        EditedFileType.Skill => $"{PathDefine.SkillDataPath}skill_{name}_game.json",
        EditedFileType.Emitter => $"{PathDefine.SkillDataPath}emitter_{name}.json",
        _ => $"{PathDefine.RoleDataPath}role_{name}.json",
    };

    private static (string Start, string End) Split(string pattern) =>
        (pattern[..pattern.IndexOf('*')], pattern[(pattern.IndexOf('*') + 1)..]);

    private static bool IsFileName(string name) =>
        name.Length > 0 && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-');

    private static XPlayCutSceneData ReadSkill(string? json, int id) => json is null
        ? new XPlayCutSceneData { id = id } : SkillTimelineSerializer.Read(Encoding.UTF8.GetBytes(json));

    private static T? Read<T>(string? json)
        where T : class => json is null ? null
            : JsonHelper.FromJson<T>(json) ?? throw new JsonException("The file is empty.");

    private static EmitterData CreateEmitter(int id)
    {
        var emitter = new EmitterData { id = id };
        emitter.Init();
        return emitter;
    }

    private static RoleData CreateRole(string name)
    {
        var role = new RoleData { name = name };
        role.Init();
        return role;
    }
}
