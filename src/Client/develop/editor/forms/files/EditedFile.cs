using System.Text;
using System.Text.Json;
using Orv;
using Orv.Config;

namespace XPlay;

/// <summary>
/// A skill, an emitter or a model that a designer changes. Until it is saved, the skill test plays what
/// <see cref="Write"/> says in place of the asset.
/// </summary>
public abstract class EditedFile
{
    /// <summary>The asset's project path.</summary>
    public required string Path { get; init; }

    /// <summary>All that is in it, each thing behind the one that it lies in. Asked anew after each change of the list.</summary>
    public abstract IReadOnlyList<EditedItem> Items { get; }

    /// <summary>Whether the content has no such file yet.</summary>
    public bool IsNew { get; private init; }

    /// <summary>
    /// The numbers or names of all files of a kind, those included that the content will have when it is built.
    /// </summary>
    public static IReadOnlyList<string> FindAll(EditedKind kind)
    {
        var (start, end) = Split(PathOf(kind, "*"));
        var folder = start[..start.LastIndexOf('/')];
        return [.. vorpack.Versions.GetAssetsWithDirectory(folder, recursion: false).Union(XPlayUtility.Drafts.Keys)
            .Where(path => path.StartsWith(start, StringComparison.Ordinal) && path.EndsWith(end, StringComparison.Ordinal))
            .Select(path => path[start.Length..^end.Length]).Order(StringComparer.Ordinal)];
    }

    /// <summary>What players call the device or ship that a file belongs to; empty when it is none of theirs.</summary>
    public static string FindOwner(EditedKind kind, string name) => (kind == EditedKind.Role
        ? SpaceshipCategory.Instance?.list.Find(ship => ship.modelRN == name)?.name
        : DeviceCategory.Instance?.list.Find(device => $"{device.skillRenderId}" == name)?.name) ?? "";

    /// <summary>Opens a file as it was changed last, or makes a new one.</summary>
    /// <exception cref="JsonException">It is damaged.</exception>
    /// <exception cref="RuntimeException">There can't be such a file, or it holds what nobody can show.</exception>
    public static EditedFile Open(EditedKind kind, string name)
    {
        var path = PathOf(kind, name);
        if (kind == EditedKind.Role ? !IsFileName(name) : !int.TryParse(name, out var id) || id < 1)
        {
            throw new RuntimeException(kind == EditedKind.Role ? "名称无效：{0}" : "编号无效：{0}", name);
        }

        var text = XPlayUtility.Drafts.GetValueOrDefault(path)
            ?? (vorpack.Asset.IsAssetExist(path) ? VorpackLoader.LoadText(path) : null);
        return kind switch
        {
            EditedKind.Skill => new EditedSkill(ReadSkill(text, int.Parse(name))) { Path = path, IsNew = text is null },
            EditedKind.Emitter => new EditedRecord(Read<EmitterData>(text) ?? NewEmitter(int.Parse(name)))
            {
                Path = path, IsNew = text is null,
            },
            _ => new EditedRecord(Read<RoleData>(text) ?? NewRole(name)) { Path = path, IsNew = text is null },
        };
    }

    /// <summary>The text of the whole file.</summary>
    public abstract string Write();

    /// <summary>What keeps battles from playing it as it stands; none when all is well.</summary>
    public virtual string? FindMistake() => null;

    /// <summary>Has the next cast play it as it stands.</summary>
    public void Try() => XPlayUtility.Drafts[Path] = Write();

    private static string PathOf(EditedKind kind, string name) => kind switch
    {
        EditedKind.Skill => $"{PathDefine.SkillDataPath}skill_{name}_game.json",
        EditedKind.Emitter => $"{PathDefine.SkillDataPath}emitter_{name}.json",
        _ => $"{PathDefine.RoleDataPath}role_{name}.json",
    };

    private static (string Start, string End) Split(string pattern) =>
        (pattern[..pattern.IndexOf('*')], pattern[(pattern.IndexOf('*') + 1)..]);

    private static bool IsFileName(string name) =>
        name.Length > 0 && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-');

    private static XPlayCutSceneData ReadSkill(string? text, int id) => text is null
        ? new XPlayCutSceneData { id = id } : SkillTimeline.Read(Encoding.UTF8.GetBytes(text));

    private static T? Read<T>(string? text)
        where T : class => text is null ? null
            : JsonHelper.FromJson<T>(text) ?? throw new JsonException("There is nothing in it.");

    private static EmitterData NewEmitter(int id)
    {
        var emitter = new EmitterData { id = id };
        emitter.Init();
        return emitter;
    }

    private static RoleData NewRole(string name)
    {
        var role = new RoleData { name = name };
        role.Init();
        return role;
    }
}
