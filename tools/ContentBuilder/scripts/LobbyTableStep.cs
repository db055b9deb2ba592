using System.Text;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Writes the tables of content/lobby for the scripts. The local server reads the same files; the client's own code
/// knows nothing of them. What scripts call the currencies comes from the client's table.
/// </summary>
public sealed class LobbyTableStep : IContentStep
{
    private const string Currencies = "Currency.json";

    private static readonly JsonDocumentOptions Lenient = new()
    {
        AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip,
    };

    public string Name => "lobby";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from file in folders.Find("lobby", ".json")
            .Concat(folders.Find("tables", ".json").Where(static file => Path.GetFileName(file) == Currencies))
        let name = Path.GetFileNameWithoutExtension(file)
        select new ContentUnit(name, [file], result =>
        {
            using var rows = JsonDocument.Parse(File.ReadAllBytes(file), Lenient);
            foreach (var language in Languages.All)
            {
                result.Write(
                    $"Assets/Res/Lua/Data/{name}.lua.txt",
                    Encoding.UTF8.GetBytes($"return {ScriptText.WriteJson(rows.RootElement, language)}\n"),
                    language == Languages.Default ? null : language);
            }
        });
}
