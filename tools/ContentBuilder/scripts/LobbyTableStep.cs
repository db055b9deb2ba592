using System.Text;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Converts the tables of content/lobby to Lua. The local server reads the same files; the client's C# code doesn't. Also
/// converts a few of the client's tables that scripts need.
/// </summary>
public sealed class LobbyTableStep : IBuildStep
{
    private static readonly HashSet<string> shared =
    [
        "Currency.json", "DeviceLevelPlan.json", "GuideBook.json", "PlayerLevel.json", "SpaceshipLevelPlan.json",
    ];

    internal static readonly JsonDocumentOptions LenientJsonOptions = new()
    {
        AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip,
    };

    public string Name => "lobby";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from file in folders.Find("lobby", ".json")
            .Concat(folders.Find("tables", ".json").Where(static file => shared.Contains(Path.GetFileName(file))))
        let name = Path.GetFileNameWithoutExtension(file)
        select new BuildUnit(name, [file], result =>
        {
            using var rows = JsonDocument.Parse(File.ReadAllBytes(file), LenientJsonOptions);
            foreach (var language in Languages.All)
            {
                result.Write(
                    $"Assets/Res/Lua/Data/{name}.lua.txt",
                    Encoding.UTF8.GetBytes($"return {LuaWriter.WriteJson(rows.RootElement, language)}\n"),
                    language == Languages.Default ? null : language);
            }
        });
}
