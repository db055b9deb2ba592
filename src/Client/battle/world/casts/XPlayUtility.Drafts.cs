namespace Orv;

// What designers try before they save it.
public static partial class XPlayUtility
{
    /// <summary>
    /// The texts of changed files by their project paths. In the skill test, and there alone, each answers in place of its
    /// asset.
    /// </summary>
    public static Dictionary<string, string> Drafts { get; } = [];

    /// <summary>Whether there is something to cast under this number.</summary>
    public static bool HasSkill(int skillId) =>
        PathDefine.GetSkillDataPath(skillId) is var path && (FindDraft(path) is not null || vorpack.Asset.IsAssetExist(path));

    private static string? FindDraft(string path) =>
        MonoBridge.Instance.IsSkillEditorMode ? Drafts.GetValueOrDefault(path) : null;
}
