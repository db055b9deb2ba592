using System.Reflection;
using System.Text;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Converts config tables to the Lua tables that scripts use, so that each value has one source. The client's record class
/// (<c>...TData</c>) defines the columns and their types.
/// </summary>
public sealed class ScriptTableStep : IBuildStep
{
    private const string RecordSuffix = "TData";

    private static readonly Assembly clientAssembly = typeof(IConfig).Assembly;

    public string Name => "scripts";

    /// <summary>
    /// Empty tables are written as well, because scripts load them. Returns nothing if no config table was built.
    /// </summary>
    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from recordType in folders.FindBuiltAssets(ConfigPath.Folder).Any() ? clientAssembly.GetTypes() : []
        where recordType.IsDefined(typeof(ScriptRowAttribute)) && recordType.Name.EndsWith(RecordSuffix)
        let name = recordType.Name[..^RecordSuffix.Length]
        from language in Languages.All
        let prefix = language == Languages.Default ? "" : $"{language}/"
        let table = Path.Combine(folders.Assets, prefix + ConfigPath.GetFilePath(name + "Category"))
        where File.Exists(table) || language == Languages.Default
        select new BuildUnit(
            prefix + name,
            File.Exists(table) ? [table, clientAssembly.Location] : [clientAssembly.Location],
            result => result.Write(
                $"Assets/Res/Lua/Data/{name}.lua.txt",
                Encoding.UTF8.GetBytes(Write(recordType, name, table)),
                language == Languages.Default ? null : language));

    private static string Write(Type recordType, string name, string file)
    {
        var type = clientAssembly.GetType($"Orv.Config.{name}Category", throwOnError: true)!;
        var table = (IConfigTable)Activator.CreateInstance(type)!;
        if (File.Exists(file))
        {
            table.ReadFrom(File.ReadAllBytes(file));
        }

        var keys = ScriptRowKey.CreateAll(recordType, table.Columns);
        var text = new StringBuilder($"-- Made from the table {name}.\nreturn {{\n");
        foreach (var row in table.Rows)
        {
            var members = keys.Select(key => (key.Name, Value: key.Write(row))).Where(static member => member.Value != null);
            text.Append("  { ").AppendJoin(", ", members.Select(static member => $"{member.Name} = {member.Value}"))
                .Append(" },\n");
        }

        return text.Append("}\n").ToString();
    }
}
