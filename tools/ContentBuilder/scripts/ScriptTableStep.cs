using System.Reflection;
using System.Text;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Converts config tables to the Lua tables that scripts use, so that each value has one source. The client's record class
/// (<c>...TData</c>) defines the columns and their types.
/// </summary>
public sealed class ScriptTableStep : IContentStep
{
    private const string RecordEnding = "TData";

    private static readonly Assembly client = typeof(IConfig).Assembly;

    public string Name => "scripts";

    /// <summary>
    /// Empty tables are written as well, because scripts load them. Returns nothing if no config table was built.
    /// </summary>
    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders) =>
        from record in folders.FindBuilt(ConfigPath.Folder).Any() ? client.GetTypes() : []
        where record.IsDefined(typeof(ScriptRowAttribute)) && record.Name.EndsWith(RecordEnding)
        let name = record.Name[..^RecordEnding.Length]
        from language in Languages.All
        let prefix = language == Languages.Default ? "" : $"{language}/"
        let table = Path.Combine(folders.Assets, prefix + ConfigPath.GetFilePath(name + "Category"))
        where File.Exists(table) || language == Languages.Default
        select new ContentUnit(
            prefix + name,
            File.Exists(table) ? [table, client.Location] : [client.Location],
            result => result.Write(
                $"Assets/Res/Lua/Data/{name}.lua.txt",
                Encoding.UTF8.GetBytes(Write(record, name, table)),
                language == Languages.Default ? null : language));

    private static string Write(Type record, string name, string file)
    {
        var type = client.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var table = (IConfigTable)Activator.CreateInstance(type)!;
        if (File.Exists(file))
        {
            table.ReadFrom(File.ReadAllBytes(file));
        }

        var keys = ScriptRowKey.AllOf(record, table.Columns);
        var text = new StringBuilder($"-- Made from the table {name}.\nreturn {{\n");
        foreach (var row in table.Rows)
        {
            var members = keys.Select(key => (key.Name, Value: key.Write(row))).Where(static each => each.Value != null);
            text.Append("  { ").AppendJoin(", ", members.Select(static each => $"{each.Name} = {each.Value}"))
                .Append(" },\n");
        }

        return text.Append("}\n").ToString();
    }
}
